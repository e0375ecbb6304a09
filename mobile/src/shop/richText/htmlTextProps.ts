import type { StyleProp, TextStyle } from 'react-native';

export type HtmlTextProps = {
  /** HTML from the shop's server. It doesn't have to be sanitized first, because `HtmlText` removes scripts. */
  html: string;
  style?: StyleProp<TextStyle>;
  /** Set this for Persian texts. By default, the text runs from left to right. */
  rtl?: boolean;
};
