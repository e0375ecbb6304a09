/** What a finger needs to hit, in both directions. */
export const FINGER = 44;
