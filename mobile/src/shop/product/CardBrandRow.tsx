/*
 * Lays out the top line of a product card. The brand text is rendered even without a brand,
 * because its `flex: 1` takes the free width and so keeps the badge at the left edge.
 */
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, View } from 'react-native';
import type { ProductCardData } from './model';
import { OriginalBadge } from './OriginalBadge';

export const CardBrandRow = ({ brand, isOriginal }: Pick<ProductCardData, 'brand' | 'isOriginal'>) => (
  <View style={styles.row}>
    <Text numberOfLines={1} style={styles.brand}>
      {brand?.name}
    </Text>
    {isOriginal && <OriginalBadge />}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, minHeight: 24, marginVertical: 4 },
  brand: { flex: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 12, lineHeight: 24 },
});
