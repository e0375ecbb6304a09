export const pressStart = (onPress?: () => void): object => ({ onPressIn: onPress });
