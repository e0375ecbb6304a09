import { AdaptiveText } from '@mirvela/ui/src/media/AdaptiveText';
import type { CSSProperties } from 'react';
import { StyleSheet } from 'react-native';
import type { HtmlTextProps } from './htmlTextProps';

/** HTML of the shop's editors as a text of the app. Nothing in it runs, and its links open outside. */
export function HtmlText({ html, style, rtl = false }: HtmlTextProps) {
  const { writingDirection, lineHeight, ...look } = StyleSheet.flatten(style) ?? {};
  return (
    <AdaptiveText
      as="div"
      // biome-ignore lint/security/noDangerouslySetInnerHtml: AdaptiveText cleans it first
      dangerouslySetInnerHTML={html}
      webStyle={{
        ...(look as CSSProperties),
        ...(lineHeight && { lineHeight: `${lineHeight}px` }),
        direction: writingDirection === 'ltr' || (!writingDirection && !rtl) ? 'ltr' : 'rtl',
        // However long a word or wide a picture is, the page keeps its width.
        overflow: 'hidden',
        overflowWrap: 'anywhere',
      }}
    />
  );
}
