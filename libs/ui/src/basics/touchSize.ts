/** What a finger needs to hit, in both directions. */
export const MIN_TOUCH_SIZE = 44;
