import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import type { BlockProps } from './blockProps';
import { levelOf, stripTags, stripTrailingBreaks, textOf } from './blocks';
import { HtmlText } from './HtmlText';

/** By level. */
const SIZES = [24, 22, 20, 18, 16, 14];

export function Header({ data, textStyle }: BlockProps) {
  const level = levelOf(data.level);
  const text = stripTags(textOf(data.text));
  if (!text) return null;
  return (
    <Text
      role="heading"
      // The page's own headings stand above those of a text.
      aria-level={Math.max(3, level)}
      style={[styles.header, { fontSize: SIZES[level - 1] }, textStyle]}
    >
      {text}
    </Text>
  );
}

export const Paragraph = ({ data, textStyle }: BlockProps) => (
  <HtmlText rtl html={stripTrailingBreaks(textOf(data.text))} style={textStyle} />
);

export const Raw = ({ data, textStyle }: BlockProps) => (
  <HtmlText rtl html={textOf(data.html) || textOf(data.content)} style={textStyle} />
);

export function Quote({ data, textStyle }: BlockProps) {
  const { tokens } = useTheme();
  const themedStyles = stylesOf(tokens);
  const text = textOf(data.text);
  const caption = textOf(data.caption);
  if (!text && !caption) return null;
  return (
    <View style={themedStyles.quote}>
      {!!text && <HtmlText rtl html={text} style={[styles.quoted, textStyle]} />}
      {!!caption && <HtmlText rtl html={caption} style={[themedStyles.caption, textStyle]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginBottom: 6, fontFamily: FONTS.PERSIAN.BOLD },
  quoted: { fontSize: 16 },
});

const stylesOf = themed(({ BORDER, TEXT }) =>
  StyleSheet.create({
    quote: {
      gap: 4,
      marginBottom: 4,
      paddingHorizontal: 12,
      paddingVertical: 8,
      borderRightWidth: 4,
      borderRightColor: BORDER.LIGHTER,
    },
    caption: { color: TEXT.REGULAR, fontSize: 12, opacity: 0.9 },
  }),
);
