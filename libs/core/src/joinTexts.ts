/** Joins texts with spaces. Skips missing and empty texts, which would otherwise leave double spaces. */
export const joinTexts = (...texts: (string | number | null | undefined)[]) =>
  texts.filter((text) => (text ?? '') !== '').join(' ');
