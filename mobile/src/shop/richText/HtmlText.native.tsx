import { openUrl } from '@mirvela/core/src/device/openUrl';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { HtmlTextProps } from './htmlTextProps';
import { htmlToParagraphs } from './htmlToParagraphs';

/** HTML of the shop's editors as texts of the app. Nothing in it runs, and its links open outside. */
export function HtmlText({ html, style, rtl = false }: HtmlTextProps) {
  const paragraphs = useMemo(() => htmlToParagraphs(html), [html]);
  const direction = { writingDirection: rtl ? ('rtl' as const) : ('ltr' as const) };
  return (
    <View style={styles.paragraphs}>
      {paragraphs.map(({ runs, picture }, place) =>
        picture ? (
          <Image
            // biome-ignore lint/suspicious/noArrayIndexKey: a paragraph is its place
            key={place}
            source={picture.source}
            alt={picture.alt}
            resizeMode="contain"
            style={styles.picture}
          />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: a paragraph is its place
          <Text key={place} style={[direction, style]}>
            {runs.map(({ text, formats, link }, index) => (
              <Text
                // biome-ignore lint/suspicious/noArrayIndexKey: so is a part of it
                key={index}
                style={formats.map((look) => styles[look])}
                {...(link && { role: 'link', onPress: () => openUrl(link) })}
              >
                {text}
              </Text>
            ))}
          </Text>
        ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  paragraphs: { gap: 8 },
  picture: { width: '100%', aspectRatio: 16 / 9 },
  bold: { fontFamily: FONTS.PERSIAN.BOLD },
  italic: { fontStyle: 'italic' },
  struck: { textDecorationLine: 'line-through' },
  underlined: { textDecorationLine: 'underline' },
});
