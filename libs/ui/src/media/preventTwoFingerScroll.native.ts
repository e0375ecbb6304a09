/** Only browsers need this. On phones, a pinch never scrolls the page. */
export const preventTwoFingerScroll = undefined;
