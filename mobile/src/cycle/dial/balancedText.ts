/** Breaks a short text into lines of similar length. Platforms without support for `textWrap` ignore it. */
export const BALANCED_TEXT = { textWrap: 'balance' } as object;
