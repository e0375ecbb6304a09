/** The player has no texts that show. */
export const fa = {};
