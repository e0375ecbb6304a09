/** Breaks a short centred text into lines of like length, where the platform can. */
export const BALANCED = { textWrap: 'balance' } as object;
