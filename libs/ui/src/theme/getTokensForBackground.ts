import { processColor } from 'react-native';
import { Theme } from './preference';
import { TOKENS, type Tokens } from './tokens';

const linear = (part: number) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4);

/** The colours of the theme whose texts can be read on a ground that doesn't follow the theme. */
export function getTokensForBackground(ground: string | undefined, otherwise: Tokens): Tokens {
  const color = ground ? processColor(ground) : undefined;
  if (typeof color !== 'number') return otherwise;
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map((shift) => linear(((color >>> shift) & 255) / 255));
  const luminance = 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  // Black and white contrast equally with this one.
  return TOKENS[luminance > 0.179 ? Theme.Light : Theme.Dark];
}
