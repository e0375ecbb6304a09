import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { Data } from './blocks';

export type BlockProps = {
  data: Data;
  /** What the caller wants of the texts. It lies over their own look. */
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};
