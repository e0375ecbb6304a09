/*
 * Draws the blocks that are more than running text: pictures, embedded content, code, tables,
 * warnings and separators. `RichTextRenderer` picks a component by block type and passes the raw
 * `data`, whose fields are read through `toText`, `toArray` or `getImageUrl`, so that a value of
 * the wrong type counts as missing. A block with nothing to show mostly renders null. Table cells
 * and warning messages are treated as HTML, the other texts as plain text. All styles come from
 * `getStyles`, which needs the tokens of the current theme.
 */
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { getImageUrl, toArray, toText } from './blocks';
import { HtmlText } from './HtmlText';
import type { RichTextBlockProps } from './richTextBlockProps';

export function Picture({ data }: RichTextBlockProps) {
  // The theme is read before the early return, because React needs the same hooks to run on each
  // render. The other components here keep this order too.
  const styles = getStyles(useTheme().tokens);
  // The nested file wins: `{ file: { url: 'one.png' }, url: 'two.png' }` gives `one.png`.
  const source = getImageUrl(data);
  // An empty caption is turned into false by `!!` below, because React Native expects strings to
  // be inside a text component.
  const caption = toText(data.caption);
  if (!source) return null;
  return (
    <View style={styles.figure}>
      <Image source={source} alt={caption || 'image'} style={styles.picture} />
      {!!caption && <Text style={styles.caption}>{caption}</Text>}
    </View>
  );
}

/** Shows only the name and the URL of embedded content, such as a video. The app can't play or open it. */
export function Embed({ data }: RichTextBlockProps) {
  const styles = getStyles(useTheme().tokens);
  // Without a service name, the source is also the title, so it appears twice. With neither, the
  // title is "Embed" and the URL line is left out.
  const source = toText(data.source);
  const caption = toText(data.caption);
  return (
    <View style={[styles.box, styles.embed]}>
      <Text style={styles.embedTitle}>{toText(data.service) || source || 'Embed'}</Text>
      {!!source && (
        <Text numberOfLines={1} style={[styles.smallText, styles.url]}>
          {source}
        </Text>
      )}
      {!!caption && <Text style={styles.smallText}>{caption}</Text>}
    </View>
  );
}

export function Code({ data }: RichTextBlockProps) {
  const styles = getStyles(useTheme().tokens);
  // The code isn't parsed as HTML, so `a < b` keeps its `<`. A numeric 0 becomes the non-empty
  // text "0" and is shown.
  const code = toText(data.code);
  if (!code) return null;
  return (
    <View style={styles.box}>
      <Text style={styles.code}>{code}</Text>
    </View>
  );
}

export function Table({ data, textStyle }: RichTextBlockProps) {
  const styles = getStyles(useTheme().tokens);
  // Rows that aren't arrays are dropped, but cells never are: `['a', null, [null, {}]]` leaves one
  // row with two empty cells. Cells share the width of their row equally, so leaving out an empty
  // one would shift the columns.
  const rows = toArray(data.content).filter(Array.isArray);
  if (!rows.length) return null;
  return (
    <View style={styles.table}>
      {rows.map((row, rowIndex) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: rows have no id
        <View key={rowIndex} style={styles.row}>
          {row.map((cell, columnIndex) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: cells have no id
            <View key={columnIndex} style={styles.cell}>
              <HtmlText rtl html={toText(cell)} style={textStyle} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

export function Warning({ data, textStyle }: RichTextBlockProps) {
  const styles = getStyles(useTheme().tokens);
  const title = toText(data.title);
  const message = toText(data.message);
  // Either text is enough for the box to appear.
  if (!title && !message) return null;
  return (
    <View style={[styles.box, styles.warning]}>
      {!!title && <Text style={styles.warningTitle}>{title}</Text>}
      {!!message && <HtmlText rtl html={message} style={textStyle} />}
    </View>
  );
}

/**
 * It takes no props, so the block's data can't affect it.
 */
export const Delimiter = () => <View style={getStyles(useTheme().tokens).delimiter} />;

/**
 * `box` is the shared frame. In the style arrays above, `warning` has to follow it, because the
 * later style wins for the border and background colours. URLs and code are set to run from left
 * to right even among Persian texts.
 */
const getStyles = themed(({ BACKGROUND, BORDER, SEMANTIC, TEXT }) =>
  StyleSheet.create({
    figure: { alignItems: 'center', gap: 6 },
    picture: { width: '100%', aspectRatio: 16 / 9, borderRadius: 8 },
    caption: { color: TEXT.REGULAR, fontSize: 12, textAlign: 'center' },
    box: {
      padding: 12,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 8,
      backgroundColor: BACKGROUND.LIGHTER,
    },
    embed: { gap: 4 },
    embedTitle: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.BOLD },
    smallText: { color: TEXT.REGULAR, fontSize: 12 },
    url: { textAlign: 'left', writingDirection: 'ltr' },
    code: { fontSize: 13, lineHeight: 18, textAlign: 'left', writingDirection: 'ltr' },
    table: { borderRadius: 8, overflow: 'hidden' },
    row: { flexDirection: 'row' },
    cell: {
      flex: 1,
      paddingHorizontal: 6,
      paddingVertical: 8,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
    },
    warning: { gap: 6, borderColor: SEMANTIC.WARNING.REGULAR, backgroundColor: SEMANTIC.WARNING.LIGHT },
    // The title has the default text colour: the warning colour has too little contrast with this background.
    warningTitle: { fontFamily: FONTS.PERSIAN.BOLD },
    delimiter: { height: 1, marginVertical: 8, backgroundColor: BORDER.LIGHTER },
  }),
);
