/**
 * The parts that the web build cuts each font file into, by the characters that a browser fetches them for. Letters
 * only join within one file: the Arabic block stays whole.
 */
export const FONT_SUBSETS = {
  /** All that Persian texts are written with: ASCII, joiners, marks of direction, punctuation and signs. */
  persian:
    'U+0-7F,U+A0,U+AB,U+AD,U+B0-B1,U+B7,U+BB,U+D7,U+F7,U+600-6FF,U+750-77F,U+2000-206F,U+2212,U+25CC,U+FEFF',
  /** What the font has besides. Emoji are left out: they would fetch it for nothing. */
  rest: 'U+A1-AA,U+AC,U+AE-AF,U+B2-B6,U+B8-BA,U+BC-D6,U+D8-F6,U+F8-36F,U+2070-20CF,U+2100-215F,U+2200-2211,U+2213-22FF,U+25CA,U+FB00-FDFF,U+FE70-FEFE',
};

/** All characters of such a part. */
export const getSubsetCharacters = (part: keyof typeof FONT_SUBSETS) =>
  FONT_SUBSETS[part].split(',').flatMap((range) => {
    const [first = 0, last = first] = range
      .replace('U+', '')
      .split('-')
      .map((code) => Number.parseInt(code, 16));
    return Array.from({ length: last - first + 1 }, (_, index) => String.fromCodePoint(first + index));
  });
