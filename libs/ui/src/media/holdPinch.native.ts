/** Phones give a pinch to whom it belongs. */
export const holdPinch = undefined;
