/**
 * The web build splits each font file into these subsets. Browsers download a subset only if the page uses one of its
 * characters. Don't split the Arabic block: Persian letters only connect if they are in the same file.
 */
export const FONT_SUBSETS = {
  /** All characters in Persian texts: Arabic letters, ASCII, joiners, direction marks, punctuation and symbols. */
  persian:
    'U+0-7F,U+A0,U+AB,U+AD,U+B0-B1,U+B7,U+BB,U+D7,U+F7,U+600-6FF,U+750-77F,U+2000-206F,U+2212,U+25CC,U+FEFF',
  /** Other characters of the font. Emoji are excluded: the font has none, so the download would be useless. */
  nonPersian:
    'U+A1-AA,U+AC,U+AE-AF,U+B2-B6,U+B8-BA,U+BC-D6,U+D8-F6,U+F8-36F,U+2070-20CF,U+2100-215F,U+2200-2211,U+2213-22FF,U+25CA,U+FB00-FDFF,U+FE70-FEFE',
};

/** Lists every character of a subset, as font tools need it. */
export const getSubsetCharacters = (subset: keyof typeof FONT_SUBSETS) =>
  FONT_SUBSETS[subset].split(',').flatMap((range) => {
    const [firstCode = 0, lastCode = firstCode] = range
      .replace('U+', '')
      .split('-')
      .map((code) => Number.parseInt(code, 16));
    return Array.from({ length: lastCode - firstCode + 1 }, (_, index) =>
      String.fromCodePoint(firstCode + index),
    );
  });
