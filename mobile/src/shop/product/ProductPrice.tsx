/*
 * Renders the price area of a product from its pricing and variants. Stock decides first:
 * `isAvailable` picks between `Price`, which gets the start of both price ranges, and a translated
 * text. The pricing itself isn't checked here, so a missing level of it reaches `Price` as
 * undefined.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { isAvailable, type ProductCardData } from './model';

type Props = Pick<ProductCardData, 'pricing' | 'variants'> & { style?: StyleProp<ViewStyle> };

/** Shows the lowest price of a product's variants, or "unavailable" if all variants are sold out. */
export function ProductPrice({ pricing, variants, style }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.E_COMMERCE.PRODUCT.PRODUCT_CARD.PRICE',
  });
  // Variants with the stocks 0 and 0 give the text, while 0 and 1, an unknown stock or no variants
  // at all give the price.
  return (
    <View style={style}>
      {isAvailable(variants) ? (
        <Price
          value={pricing?.priceRangeUndiscounted?.start?.gross?.amount}
          discountedValue={pricing?.priceRange?.start?.gross?.amount}
        />
      ) : (
        <Text style={[styles.unavailable, { color: tokens.TEXT.REGULAR }]}>{t('UNAVAILABLE')}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  unavailable: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 24 },
});
