import { processColor } from 'react-native';
import { Theme } from './preference';
import { type ThemeTokens, TOKENS } from './tokens';

/** On a background of this luminance, black and white text have equal contrast. Lighter backgrounds need dark text. */
const MIN_LUMINANCE_FOR_DARK_TEXT = 0.179;

/** Converts an sRGB colour channel (0 to 1) to linear light, as the formula for luminance requires. */
const toLinear = (channel: number) =>
  channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;

/**
 * Returns the tokens whose text colours are readable on the given background. Use it for backgrounds that are the
 * same in both themes, such as a colour from the server. Returns `fallback` if the colour is missing or invalid.
 */
export function getTokensForBackground(background: string | undefined, fallback: ThemeTokens): ThemeTokens {
  const color = background ? processColor(background) : undefined;
  if (typeof color !== 'number') return fallback;
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map((shift) => toLinear(((color >>> shift) & 255) / 255));
  const luminance = 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  return TOKENS[luminance > MIN_LUMINANCE_FOR_DARK_TEXT ? Theme.Light : Theme.Dark];
}
