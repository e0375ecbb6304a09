/*
 * Lists the shipping methods of a checkout as a radio group and lets the parent make them flash
 * through a ref. The selection isn't kept here: a press hands the whole method to
 * `onShippingMethodSelect`, and a card turns selected once the parent passes its id back as
 * `selectedShippingMethodId`. A single shared opacity drives the highlights of the cards, so they
 * light up and fade together. While the methods are outdated, skeletons replace the cards, and a
 * flash has nothing to show.
 */
import { useReducedMotion } from '@mirvela/core';
import type { CheckoutShipping, CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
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
  /** Highlights the available shipping methods for a moment, to show the user that one must be selected. */
  flash: () => void;
};

type Props = {
  ref?: Ref<ShipmentMethodHandle>;
  shippingData: CheckoutShipping;
  /** The address has changed, and the shipping methods for the new one are still loading. */
  areMethodsOutdated?: boolean;
  selectedShippingMethodId?: CheckoutShippingMethod['id'];
  onShippingMethodSelect: (method: CheckoutShippingMethod) => void;
  /**
   * Reports the layout of the whole section, heading and note included, not of the list of methods
   * alone.
   */
  onContainerLayout?: ViewProps['onLayout'];
};

/**
 * The length of one fade. A flash takes twice as long: 250 ms in and 250 ms out, 500 ms together.
 */
const FADE_DURATION_MS = 250;

function useHighlightAnimation() {
  const prefersReducedMotion = useReducedMotion();
  const opacity = useSharedValue(0);
  const highlightStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  // `ReduceMotion.Never` keeps Reanimated from applying the system setting on top. The setting is
  // handled here with a duration of 0, so the highlight still appears, but in one jump.
  const fade = (newOpacity: number) =>
    withTiming(newOpacity, {
      duration: prefersReducedMotion ? 0 : FADE_DURATION_MS,
      reduceMotion: ReduceMotion.Never,
    });
  function highlightMethods() {
    // With reduced motion nothing fades. Keep the highlight visible for as long as the animation would have taken.
    const fadeOut = prefersReducedMotion
      ? withDelay(2 * FADE_DURATION_MS, fade(0), ReduceMotion.Never)
      : fade(0);
    // Setting a new sequence replaces one that is still running and starts from the current
    // opacity, so a second flash doesn't first drop back to 0.
    opacity.set(withSequence(ReduceMotion.Never, fade(1), fadeOut));
  }
  return { highlightStyle, highlightMethods };
}

export function BasketShipmentMethod({
  ref,
  shippingData,
  areMethodsOutdated = false,
  selectedShippingMethodId,
  onShippingMethodSelect,
  onContainerLayout,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_METHOD',
  });
  const { highlightStyle, highlightMethods } = useHighlightAnimation();
  // Without a dependency list the handle is renewed after a render, so `flash` follows the current
  // motion setting.
  useImperativeHandle(ref, () => ({ flash: highlightMethods }));
  // A missing list counts as empty. While new methods load, the old ones set the number of
  // placeholders: three methods give three skeletons.
  const methods = shippingData.shippingMethods ?? [];

  return (
    <ShipmentSection icon="Delivery" title={t('TITLE')} onLayout={onContainerLayout}>
      <View style={styles.note}>
        <Icon name="Info" size={16} color={tokens.TEXT.REGULAR} />
        <Text style={[styles.noteText, { color: tokens.TEXT.REGULAR }]}>{t('DESC')}</Text>
      </View>
      {areMethodsOutdated ? (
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
              style={highlightStyle}
              onPress={() => onShippingMethodSelect(method)}
            />
          ))}
        </View>
      )}
    </ShipmentSection>
  );
}

/**
 * `placeholder` has the minimum height and the corner radius of a method card, 88 and 8. Change
 * them together, or the list jumps when the cards replace the skeletons.
 */
const styles = StyleSheet.create({
  note: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
  noteText: { flexShrink: 1, fontSize: 12 },
  methods: { gap: 12 },
  placeholder: { height: 88, borderRadius: 8 },
});
