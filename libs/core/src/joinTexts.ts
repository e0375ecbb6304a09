/** Texts in one line, with a blank between them. One that is missing leaves no trace. */
export const joinTexts = (...texts: (string | number | null | undefined)[]) =>
  texts.filter((text) => (text ?? '') !== '').join(' ');
