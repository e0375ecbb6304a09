import { AdaptiveText } from '@mirvela/ui/src/media/AdaptiveText';
import type { CSSProperties } from 'react';
import { StyleSheet } from 'react-native';
import type { HtmlTextProps } from './htmlTextProps';

/** Shows HTML from the shop's server. `AdaptiveText` removes scripts from it and makes links open in a new tab. */
export function HtmlText({ html, style, rtl = false }: HtmlTextProps) {
  const { writingDirection, lineHeight, ...textStyle } = StyleSheet.flatten(style) ?? {};
  return (
    <AdaptiveText
      as="div"
      // biome-ignore lint/security/noDangerouslySetInnerHtml: AdaptiveText sanitizes the HTML
      dangerouslySetInnerHTML={html}
      webStyle={{
        ...(textStyle as CSSProperties),
        ...(lineHeight && { lineHeight: `${lineHeight}px` }),
        direction: writingDirection === 'ltr' || (!writingDirection && !rtl) ? 'ltr' : 'rtl',
        // Without these two lines, a long word or a wide image would make the page scroll horizontally.
        overflow: 'hidden',
        overflowWrap: 'anywhere',
      }}
    />
  );
}
