import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

/**
 * Measures how much the browser enlarges texts. Browsers inside other apps do this without informing the page, but the
 * height of a line shows it.
 */
function measureTextScale() {
  const probe = document.createElement('div');
  probe.style.cssText = 'position:absolute;visibility:hidden;font-size:100px;line-height:1';
  probe.textContent = '0';
  document.body.append(probe);
  const scale = probe.offsetHeight / 100;
  probe.remove();
  return scale || 1;
}

let cachedTextScale: number | undefined;

function getTextScale() {
  cachedTextScale ??= measureTextScale();
  return cachedTextScale;
}

/** Returns how much the browser enlarges texts, at most `maxScale`. 1 means normal size. */
export const useTextScale = (maxScale = Number.POSITIVE_INFINITY) => Math.min(getTextScale(), maxScale);

/** Browsers enlarge texts. Multiply a font size by this factor, so that the text is enlarged by `maxScale` at most. */
export const getFontSizeFactor = (maxScale = Number.POSITIVE_INFINITY) =>
  Math.min(1, maxScale / getTextScale());

/** Returns `Text` props that keep a text within `maxScale`. Browsers have no such limit, so the font gets smaller. */
export function getTextScaleLimitProps(
  maxScale: number | undefined,
  style: StyleProp<TextStyle>,
): { maxFontSizeMultiplier?: number; style: StyleProp<TextStyle> } {
  const fontSizeFactor = maxScale === undefined ? 1 : getFontSizeFactor(maxScale);
  if (fontSizeFactor === 1) return { style };
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  return {
    style: [
      style,
      fontSize !== undefined && { fontSize: fontSize * fontSizeFactor },
      lineHeight !== undefined && { lineHeight: lineHeight * fontSizeFactor },
    ],
  };
}
