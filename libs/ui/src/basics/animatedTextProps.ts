import type { StyleProp, TextStyle } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';

export type AnimatedTextProps = {
  text: SharedValue<string>;
  style?: StyleProp<TextStyle>;
  testID?: string;
};
