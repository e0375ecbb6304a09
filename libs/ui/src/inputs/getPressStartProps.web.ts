/** A browser's field knows no press, only the pointer. */
export const getPressStartProps = (onPress?: () => void): object => ({ onPointerDown: onPress });
