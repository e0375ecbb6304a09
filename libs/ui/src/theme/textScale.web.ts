import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

/** No page is told that its texts are enlarged, as browsers within other apps do it. Their height shows it. */
function measure() {
  const probe = document.createElement('div');
  probe.style.cssText = 'position:absolute;visibility:hidden;font-size:100px;line-height:1';
  probe.textContent = '0';
  document.body.append(probe);
  const scale = probe.offsetHeight / 100;
  probe.remove();
  return scale || 1;
}

let measured: number | undefined;

function textScale() {
  measured ??= measure();
  return measured;
}

/** How many times their size texts are drawn, up to a limit. */
export const useTextScale = (most = Number.POSITIVE_INFINITY) => Math.min(textScale(), most);

/** The share of its size in which a text has to be written, to be drawn within a limit. */
export const getShrinkFactor = (most = Number.POSITIVE_INFINITY) => Math.min(1, most / textScale());

/** Props that keep a text within a limit. */
export function limitTextScale(
  most: number | undefined,
  style: StyleProp<TextStyle>,
): { maxFontSizeMultiplier?: number; style: StyleProp<TextStyle> } {
  const share = most === undefined ? 1 : getShrinkFactor(most);
  if (share === 1) return { style };
  const { fontSize, lineHeight } = StyleSheet.flatten(style) ?? {};
  return {
    style: [
      style,
      fontSize !== undefined && { fontSize: fontSize * share },
      lineHeight !== undefined && { lineHeight: lineHeight * share },
    ],
  };
}
