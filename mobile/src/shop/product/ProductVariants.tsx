import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorOrSizeCircle } from './ColorOrSizeCircle';
import { getColorsOrSizes, getVariantTypeOfProduct, type ProductCardData } from './model';

const MAX_VISIBLE_VALUES = 3;

type Props = Pick<ProductCardData, 'variants'> & { style?: StyleProp<ViewStyle> };

/** Shows the first three colours or sizes of a product and the number of the others, for example "+2". */
export function ProductVariants({ variants, style }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const type = getVariantTypeOfProduct(variants);
  if (type === ProductVariantType.NoVariant) return null;
  const values = getColorsOrSizes(variants);
  const diameter = type === ProductVariantType.Color ? 10 : 18;
  return (
    <View testID="marks" style={[styles.container, style]}>
      {values.slice(0, MAX_VISIBLE_VALUES).map((value, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two variants can have the same value
        <ColorOrSizeCircle key={index} type={type} value={value} diameter={diameter} />
      ))}
      {values.length > MAX_VISIBLE_VALUES && (
        <MaxTextScaleContext value={1}>
          <Text style={styles.moreVariantsLabel}>{`+${values.length - MAX_VISIBLE_VALUES}`}</Text>
        </MaxTextScaleContext>
      )}
    </View>
  );
}

const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    container: { alignItems: 'center', gap: 4 },
    moreVariantsLabel: {
      paddingHorizontal: 3,
      borderRadius: 8,
      overflow: 'hidden',
      // The text is shown over the product's image, which can have any colour.
      backgroundColor: BACKGROUND.LIGHTER,
      fontSize: 10,
      lineHeight: 14,
      // Without this, the plus sign would be on the wrong side of the number.
      writingDirection: 'ltr',
    },
  }),
);
