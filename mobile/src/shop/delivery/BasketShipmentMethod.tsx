import { useReducedMotion } from '@mirvela/core';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { BasketShipmentMethodItem } from './BasketShipmentMethodItem';
import { ShipmentSection } from './ShipmentSection';

export type ShipmentMethodHandle = {
  /** Lights up once what can be chosen. */
  flash: () => void;
};

type Props = {
  ref?: Ref<ShipmentMethodHandle>;
  shippingData: CheckoutShipping;
  /** The methods are those of another address. */
  isOutdated: boolean;
  selectedShippingMethodId?: CheckoutShippingMethod['id'];
  onShippingMethodSelect: (method: CheckoutShippingMethod) => void;
};

const RISE = 250;

function useFlash() {
  const still = useReducedMotion();
  const light = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ opacity: light.get() }));
  const fade = (to: number) =>
    withTiming(to, { duration: still ? 0 : RISE, reduceMotion: ReduceMotion.Never });
  function flash() {
    // Without fading it stands for as long as the light would have taken.
    const end = still ? withDelay(2 * RISE, fade(0), ReduceMotion.Never) : fade(0);
    light.set(withSequence(ReduceMotion.Never, fade(1), end));
  }
  return { style, flash };
}

/** How the basket can come. */
export function BasketShipmentMethod({
  ref,
  shippingData,
  isOutdated,
  selectedShippingMethodId,
  onShippingMethodSelect,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_METHOD',
  });
  const { style, flash } = useFlash();
  useImperativeHandle(ref, () => ({ flash }));
  const methods = shippingData.shippingMethods ?? [];

  return (
    <ShipmentSection icon="Delivery" title={t('TITLE')}>
      <View style={styles.note}>
        <Icon name="Info" size={16} color={tokens.TEXT.REGULAR} />
        <Text style={[styles.noteText, { color: tokens.TEXT.REGULAR }]}>{t('DESC')}</Text>
      </View>
      {isOutdated ? (
        <SkeletonContainer style={styles.methods}>
          {methods.map(({ id }) => (
            <Skeleton key={id} style={styles.placeholder} />
          ))}
        </SkeletonContainer>
      ) : (
        <View role="radiogroup" aria-label={t('TITLE')} style={styles.methods}>
          {methods.map((method) => (
            <BasketShipmentMethodItem
              key={method.id}
              data={method}
              isSelected={method.id === selectedShippingMethodId}
              style={style}
              onPress={() => onShippingMethodSelect(method)}
            />
          ))}
        </View>
      )}
    </ShipmentSection>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
  noteText: { flexShrink: 1, fontSize: 12 },
  methods: { gap: 12 },
  placeholder: { height: 88, borderRadius: 8 },
});
