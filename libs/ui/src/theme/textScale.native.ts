import { type StyleProp, type TextStyle, useWindowDimensions } from 'react-native';

/** Returns how much the system enlarges texts, at most `maxScale`. 1 means normal size. */
export const useTextScale = (maxScale = Number.POSITIVE_INFINITY) =>
  Math.min(useWindowDimensions().fontScale, maxScale);

/** Returns `Text` props that prevent the system from enlarging a text beyond `maxScale`. */
export const getTextScaleLimitProps = (maxScale: number | undefined, style: StyleProp<TextStyle>) => ({
  maxFontSizeMultiplier: maxScale,
  style,
});
