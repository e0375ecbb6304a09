/** Phones give a pinch to whom it belongs. */
export const preventTwoFingerScroll = undefined;
