import { StyleSheet, View } from 'react-native';
import type { ProductCardData } from './model';
import { ProductPrice } from './ProductPrice';

/**
 * The price of a product card. The empty box reserves space for the basket button, which is positioned over the lower
 * left corner of the card. If the price doesn't fit beside the button, the price moves up.
 */
export const CardPrice = (product: Pick<ProductCardData, 'pricing' | 'variants'>) => (
  <View style={styles.row}>
    <ProductPrice {...product} />
    <View style={styles.buttonSpace} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: 4,
    marginTop: 'auto',
  },
  buttonSpace: { width: 70, height: 32 },
});
