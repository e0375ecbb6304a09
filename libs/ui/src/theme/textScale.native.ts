import { type StyleProp, type TextStyle, useWindowDimensions } from 'react-native';

/** How many times their size texts are drawn, up to a limit. */
export const useTextScale = (most = Number.POSITIVE_INFINITY) =>
  Math.min(useWindowDimensions().fontScale, most);

/** Props that keep a text within a limit. */
export const limitTextScale = (most: number | undefined, style: StyleProp<TextStyle>) => ({
  maxFontSizeMultiplier: most,
  style,
});
