/*
 * Draws one shipping method as a radio card with its icon, title, price and delivery time.
 * `isActive` steers most of the look: an inactive method is disabled, has dimmed icons and shows
 * no price. The highlight lies behind the content, and its opacity comes from the parent through
 * `style`. The card holds no state; it reports a press and waits for a new `isSelected`.
 */
import { formatNumber } from '@mirvela/core';
import type { CheckoutShippingMethod } from '@mirvela/data/src/shop/delivery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

type Props = {
  data: CheckoutShippingMethod;
  isSelected: boolean;
  onPress: () => void;
  /** The style of the highlight behind the content, not of the whole card. It animates the opacity. */
  style?: ComponentProps<typeof Animated.View>['style'];
};

export function BasketShipmentMethodItem({
  data: shippingMethod,
  isSelected,
  onPress,
  style: highlightStyle,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.BASKET_SHIPMENT.BASKET_SHIPMENT_METHOD',
  });
  // `metadata` may be missing. Title, delivery time, icon and color are then undefined, the card
  // still renders, and `filter(Boolean)` leaves the gaps out of the spoken label.
  const { isActive, price, metadata } = shippingMethod;
  const { title, sla, iconPath, textColor } = metadata ?? {};
  const formattedPrice = formatNumber(price);
  // The order of the tests matters. An inactive method, or a price without a formatted text, gives
  // an empty label, which also hides the visible price. After that, a price of 0 reads as free
  // shipping, and 45,000 as the formatted number followed by the currency. The visible price is
  // put together again below, because its currency is set in smaller type, so keep both in step.
  const priceLabel =
    !isActive || !formattedPrice ? '' : price === 0 ? t('FREE_SHIPPING') : `${formattedPrice} ${t('TOMAN')}`;
  // Used when the method brings no `textColor` of its own. An inactive method gets this color even
  // if it brings one.
  const defaultTextColor = isActive ? tokens.TEXT.DARK : tokens.TEXT.REGULAR;

  return (
    <Press
      role="radio"
      aria-checked={isSelected}
      aria-label={[title, sla, priceLabel].filter(Boolean).join('، ')}
      disabled={!isActive}
      style={[styles.card, isSelected && styles.selected]}
      onPress={onPress}
    >
      {isActive && !isSelected && <Animated.View style={[styles.highlight, highlightStyle]} />}
      <View style={styles.row}>
        <Image
          alt=""
          source={iconPath ?? undefined}
          width={24}
          height={24}
          style={!isActive && styles.inactive}
        />
        <Text style={[styles.title, { color: (isActive && textColor) || defaultTextColor }]}>{title}</Text>
        {!!priceLabel && (
          <Text style={styles.price}>
            {price === 0 ? (
              priceLabel
            ) : (
              <>
                {`${formattedPrice} `}
                <Text style={styles.currency}>{t('TOMAN')}</Text>
              </>
            )}
          </Text>
        )}
      </View>
      <View style={styles.row}>
        <Icon name="Timer" size={20} color={tokens.TEXT.REGULAR} style={!isActive && styles.inactive} />
        <Text style={styles.deliveryTime}>{sla}</Text>
      </View>
    </Press>
  );
}

/**
 * The highlight has the same color as the background of a selected card, where it wouldn't be
 * visible, so it's rendered just for active cards that aren't selected. `overflow: 'hidden'` clips
 * it to the rounded corners, and `pointerEvents: 'none'` lets presses through to the card.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: {
      justifyContent: 'center',
      gap: 8,
      minHeight: 88,
      padding: 12,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 8,
      backgroundColor: BACKGROUND.WHITE,
      overflow: 'hidden',
    },
    selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    highlight: { ...StyleSheet.absoluteFill, backgroundColor: PRIMARY.LIGHT, pointerEvents: 'none' },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    inactive: { opacity: 0.4 },
    title: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    price: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    currency: { fontSize: 10 },
    deliveryTime: { flex: 1, color: TEXT.REGULAR, fontSize: 12 },
  }),
);
