import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  type: ProductVariantType;
  /** A CSS colour, or the name of a size. */
  value: string;
  diameter: number;
  fontSize?: number;
};

/** Shows a variant's colour as a filled circle, or its size as text in a circle. Long texts make the circle wider. */
export function ColorOrSizeCircle({ type, value, diameter, fontSize = 10 }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const circleStyle = { minWidth: diameter, height: diameter, borderRadius: diameter / 2 };
  // If `value` isn't a valid CSS colour, the circle is empty.
  if (type === ProductVariantType.Color)
    return <View style={[styles.colorCircle, circleStyle, { backgroundColor: value }]} />;
  return (
    <View style={[styles.sizeCircle, circleStyle, { paddingHorizontal: diameter / 8 }]}>
      <MaxTextScaleContext value={1}>
        <Text numberOfLines={1} style={[styles.text, { fontSize, lineHeight: diameter }]}>
          {value}
        </Text>
      </MaxTextScaleContext>
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    // Without the border, a white circle would be invisible on a white card, and a black one on a black card.
    colorCircle: { borderWidth: HAIRLINE, borderColor: TEXT.LIGHTER },
    sizeCircle: { alignItems: 'center', justifyContent: 'center', backgroundColor: BACKGROUND.LIGHTER },
    text: { textAlign: 'center' },
  }),
);
