/** In browsers, a `TextInput` ignores `onPressIn`, so this listens to `onPointerDown` instead. */
export const getPressStartProps = (onPress?: () => void): object => ({ onPointerDown: onPress });
