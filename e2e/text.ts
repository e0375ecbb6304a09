/** The form in which tests compare texts: without joiners and with Latin digits. */
export const normalizeText = (text: string) =>
  text
    .replace(/\u200c/g, '')
    .replace(/[۰-۹]/g, (digit) => String(digit.charCodeAt(0) - '۰'.charCodeAt(0)))
    .replace(/\s+/g, ' ')
    .trim();

/** Finds a text on the page in the same form: joiners may stand anywhere, digits may be Persian. */
export const textPattern = (text: string, { exact = true } = {}) => {
  const letters = Array.from(text.replace(/\u200c/g, '').trim(), (letter) => {
    if (/[0-9]/.test(letter)) return `[${letter}${String.fromCharCode('۰'.charCodeAt(0) + Number(letter))}]`;
    return /\s/.test(letter) ? '\\s+' : letter.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&');
  });
  const pattern = letters.join('\u200c?');
  return new RegExp(exact ? `^\\s*${pattern}\\s*$` : pattern);
};
