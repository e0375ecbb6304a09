import { openUrl } from '@mirvela/core/src/device/openUrl';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { HtmlTextProps } from './htmlTextProps';
import { htmlToParagraphs } from './htmlToParagraphs';

/** Shows HTML from the shop's server as native texts and images. It ignores scripts and opens links in the browser. */
export function HtmlText({ html, style, rtl = false }: HtmlTextProps) {
  const paragraphs = useMemo(() => htmlToParagraphs(html), [html]);
  const direction = { writingDirection: rtl ? ('rtl' as const) : ('ltr' as const) };
  return (
    <View style={styles.paragraphs}>
      {paragraphs.map(({ textParts, image }, paragraphIndex) =>
        image ? (
          <Image
            // biome-ignore lint/suspicious/noArrayIndexKey: paragraphs have no id
            key={paragraphIndex}
            source={image.source}
            alt={image.alt}
            resizeMode="contain"
            style={styles.picture}
          />
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: paragraphs have no id
          <Text key={paragraphIndex} style={[direction, style]}>
            {textParts.map(({ text, formats, link }, index) => (
              <Text
                // biome-ignore lint/suspicious/noArrayIndexKey: text parts have no id
                key={index}
                style={formats.map((format) => styles[format])}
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
  strikethrough: { textDecorationLine: 'line-through' },
  underlined: { textDecorationLine: 'underline' },
});
