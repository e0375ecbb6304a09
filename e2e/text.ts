/** Removes zero-width non-joiners and converts Persian digits to Latin ones, so that tests can compare texts. */
export const normalizeText = (text: string) =>
  text
    .replace(/\u200c/g, '')
    .replace(/[۰-۹]/g, (digit) => String(digit.charCodeAt(0) - '۰'.charCodeAt(0)))
    .replace(/\s+/g, ' ')
    .trim();

/**
 * Creates a pattern that finds a Persian text however it is written on the page: it allows a zero-width non-joiner
 * between any two characters, and Persian digits in place of Latin ones. With `exact: false` it also matches a part
 * of a text.
 */
export const createTextPattern = (text: string, { exact = true } = {}) => {
  const characterPatterns = Array.from(text.replace(/\u200c/g, '').trim(), (character) => {
    if (/[0-9]/.test(character))
      return `[${character}${String.fromCharCode('۰'.charCodeAt(0) + Number(character))}]`;
    return /\s/.test(character) ? '\\s+' : character.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&');
  });
  const pattern = characterPatterns.join('\u200c?');
  return new RegExp(exact ? `^\\s*${pattern}\\s*$` : pattern);
};
