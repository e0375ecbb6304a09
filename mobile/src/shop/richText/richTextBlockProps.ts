import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { JsonObject } from './blocks';

export type RichTextBlockProps = {
  data: JsonObject;
  /** Overrides the default style of the block's texts. */
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};
