/** Width and height that a touch target needs so that a finger can hit it reliably. */
export const MIN_TOUCH_SIZE = 44;
