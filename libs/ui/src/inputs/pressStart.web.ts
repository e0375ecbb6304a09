/** A browser's field knows no press, only the pointer. */
export const pressStart = (onPress?: () => void): object => ({ onPointerDown: onPress });
