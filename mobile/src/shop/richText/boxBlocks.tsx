import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import type { BlockProps } from './blockProps';
import { listOf, pictureOf, textOf } from './blocks';
import { HtmlText } from './HtmlText';

export function Picture({ data }: BlockProps) {
  const styles = stylesOf(useTheme().tokens);
  const source = pictureOf(data);
  const caption = textOf(data.caption);
  if (!source) return null;
  return (
    <View style={styles.figure}>
      <Image source={source} alt={caption || 'image'} style={styles.picture} />
      {!!caption && <Text style={styles.caption}>{caption}</Text>}
    </View>
  );
}

/** Names what is embedded. It plays and opens nothing. */
export function Embed({ data }: BlockProps) {
  const styles = stylesOf(useTheme().tokens);
  const source = textOf(data.source);
  const caption = textOf(data.caption);
  return (
    <View style={[styles.box, styles.embed]}>
      <Text style={styles.service}>{textOf(data.service) || source || 'Embed'}</Text>
      {!!source && (
        <Text numberOfLines={1} style={[styles.small, styles.address]}>
          {source}
        </Text>
      )}
      {!!caption && <Text style={styles.small}>{caption}</Text>}
    </View>
  );
}

export function Code({ data }: BlockProps) {
  const styles = stylesOf(useTheme().tokens);
  const code = textOf(data.code);
  if (!code) return null;
  return (
    <View style={styles.box}>
      <Text style={styles.code}>{code}</Text>
    </View>
  );
}

export function Table({ data, textStyle }: BlockProps) {
  const styles = stylesOf(useTheme().tokens);
  const rows = listOf(data.content).filter(Array.isArray);
  if (!rows.length) return null;
  return (
    <View style={styles.table}>
      {rows.map((row, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
        <View key={place} style={styles.row}>
          {row.map((cell, column) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: so is a cell
            <View key={column} style={styles.cell}>
              <HtmlText rtl html={textOf(cell)} style={textStyle} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

export function Warning({ data, textStyle }: BlockProps) {
  const styles = stylesOf(useTheme().tokens);
  const title = textOf(data.title);
  const message = textOf(data.message);
  if (!title && !message) return null;
  return (
    <View style={[styles.box, styles.warning]}>
      {!!title && <Text style={styles.warningTitle}>{title}</Text>}
      {!!message && <HtmlText rtl html={message} style={textStyle} />}
    </View>
  );
}

export const Delimiter = () => <View style={stylesOf(useTheme().tokens).line} />;

const stylesOf = themed(({ BACKGROUND, BORDER, SEMANTIC, TEXT }) =>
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
    service: { color: TEXT.REGULAR, fontFamily: FONTS.PERSIAN.BOLD },
    small: { color: TEXT.REGULAR, fontSize: 12 },
    address: { textAlign: 'left', writingDirection: 'ltr' },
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
    // The colour of warnings can't be read on its own ground.
    warning: { gap: 6, borderColor: SEMANTIC.WARNING.REGULAR, backgroundColor: SEMANTIC.WARNING.LIGHT },
    warningTitle: { fontFamily: FONTS.PERSIAN.BOLD },
    line: { height: 1, marginVertical: 8, backgroundColor: BORDER.LIGHTER },
  }),
);
