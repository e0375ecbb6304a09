/** Breaks a short centred text into lines of like length, where the platform can. */
export const BALANCED_TEXT = { textWrap: 'balance' } as object;
