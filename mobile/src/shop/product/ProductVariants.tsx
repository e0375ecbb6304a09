import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getVariantValues, type ProductCardData, productTypeOf } from './model';
import { VariantSwatch } from './VariantSwatch';

const SHOWN = 3;

type Props = Pick<ProductCardData, 'variants'> & { style?: StyleProp<ViewStyle> };

/** The first colours or sizes of a product, and how many more there are. */
export function ProductVariants({ variants, style }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const type = productTypeOf(variants);
  if (type === ProductVariantType.NoVariant) return null;
  const values = getVariantValues(variants);
  const diameter = type === ProductVariantType.Color ? 10 : 18;
  return (
    <View testID="marks" style={[styles.marks, style]}>
      {values.slice(0, SHOWN).map((value, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two variants may share a value, and none moves
        <VariantSwatch key={place} type={type} value={value} diameter={diameter} />
      ))}
      {values.length > SHOWN && (
        <MaxTextScale value={1}>
          <Text style={styles.more}>{`+${values.length - SHOWN}`}</Text>
        </MaxTextScale>
      )}
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    marks: { alignItems: 'center', gap: 4 },
    // It lies on a picture, which may have any colour. A plus stands before its number.
    more: {
      paddingHorizontal: 3,
      borderRadius: 8,
      overflow: 'hidden',
      backgroundColor: BACKGROUND.LIGHTER,
      fontSize: 10,
      lineHeight: 14,
      writingDirection: 'ltr',
    },
  }),
);
