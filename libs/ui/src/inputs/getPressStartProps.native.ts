export const getPressStartProps = (onPress?: () => void): object => ({ onPressIn: onPress });
