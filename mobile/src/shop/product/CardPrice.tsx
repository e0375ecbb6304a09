import { StyleSheet, View } from 'react-native';
import type { ProductCardData } from './model';
import { ProductPrice } from './ProductPrice';

/** Keeps a card's price clear of the button that floats at its lower left: above it where both don't fit in a row. */
export const CardPrice = (product: Pick<ProductCardData, 'pricing' | 'variants'>) => (
  <View style={styles.row}>
    <ProductPrice {...product} />
    <View style={styles.button} />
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
  button: { width: 70, height: 32 },
});
