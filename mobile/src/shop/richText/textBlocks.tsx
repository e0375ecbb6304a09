/*
 * Renders the text blocks of rich text: headings, paragraphs, raw markup and quotes. Each
 * component reads its fields of `data` through the helpers of `./blocks` and puts `textStyle`
 * last, so that the caller's style wins over the block's own. A heading is reduced to plain text,
 * while the other blocks hand their markup to `HtmlText`.
 */
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { stripTags, stripTrailingBreaks, toHeadingLevel, toText } from './blocks';
import { HtmlText } from './HtmlText';
import type { RichTextBlockProps } from './richTextBlockProps';

/**
 * Indexed by the level minus one, so level 1 gets 24 and level 6 gets 14. A level outside 1 to 6
 * would find no size.
 */
const HEADING_FONT_SIZES = [24, 22, 20, 18, 16, 14];

export function Header({ data, textStyle }: RichTextBlockProps) {
  // The block's own level sets the size, but the announced level is at least 3. A level 2 block is
  // drawn at size 22 and announced as level 3.
  const level = toHeadingLevel(data.level);
  const text = stripTags(toText(data.text));
  // The check follows the stripping, so a heading made up of tags alone is left out too.
  if (!text) return null;
  return (
    <Text
      role="heading"
      // The page around this text uses levels 1 and 2 for its own headings.
      aria-level={Math.max(3, level)}
      style={[styles.header, { fontSize: HEADING_FONT_SIZES[level - 1] }, textStyle]}
    >
      {text}
    </Text>
  );
}

export const Paragraph = ({ data, textStyle }: RichTextBlockProps) => (
  <HtmlText rtl html={stripTrailingBreaks(toText(data.text))} style={textStyle} />
);

/**
 * `html` wins. `content` is read only if `html` yields an empty string.
 */
export const RawHtml = ({ data, textStyle }: RichTextBlockProps) => (
  <HtmlText rtl html={toText(data.html) || toText(data.content)} style={textStyle} />
);

export function Quote({ data, textStyle }: RichTextBlockProps) {
  const { tokens } = useTheme();
  const themedStyles = getStyles(tokens);
  const text = toText(data.text);
  const caption = toText(data.caption);
  // One of the two is enough to show the block, and the missing one is left out below.
  if (!text && !caption) return null;
  return (
    <View style={themedStyles.quote}>
      {!!text && <HtmlText rtl html={text} style={[styles.quoteText, textStyle]} />}
      {!!caption && <HtmlText rtl html={caption} style={[themedStyles.caption, textStyle]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { marginBottom: 6, fontFamily: FONTS.PERSIAN.BOLD },
  quoteText: { fontSize: 16 },
});

/**
 * The bar is on the right, where lines of right-to-left text begin.
 */
const getStyles = themed(({ BORDER, TEXT }) =>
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
