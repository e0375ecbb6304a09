import type { PressableProps } from 'react-native';

export type PressHandler = PressableProps['onPress'];
