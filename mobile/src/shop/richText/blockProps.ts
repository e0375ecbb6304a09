import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { JsonObject } from './blocks';

export type BlockProps = {
  data: JsonObject;
  /** What the caller wants of the texts. It lies over their own look. */
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};
