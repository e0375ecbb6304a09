import { ProductVariantType } from '@mirvela/data/src/shop/enums';
import { HAIRLINE } from '@mirvela/ui/src/basics/hairline';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  type: ProductVariantType;
  /** A colour, or the name of a size. */
  value: string;
  diameter: number;
  fontSize?: number;
};

/** The colour of a variant as a round patch, or its size in a circle, which grows with its text. */
export function VariantSwatch({ type, value, diameter, fontSize = 10 }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const shape = { minWidth: diameter, height: diameter, borderRadius: diameter / 2 };
  // A text that names no colour leaves the patch empty.
  if (type === ProductVariantType.Color)
    return <View style={[styles.color, shape, { backgroundColor: value }]} />;
  return (
    <View style={[styles.size, shape, { paddingHorizontal: diameter / 8 }]}>
      <MaxTextScale value={1}>
        <Text numberOfLines={1} style={[styles.text, { fontSize, lineHeight: diameter }]}>
          {value}
        </Text>
      </MaxTextScale>
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    // White on a white card and black on a black one are seen by this line.
    color: { borderWidth: HAIRLINE, borderColor: TEXT.LIGHTER },
    size: { alignItems: 'center', justifyContent: 'center', backgroundColor: BACKGROUND.LIGHTER },
    text: { textAlign: 'center' },
  }),
);
