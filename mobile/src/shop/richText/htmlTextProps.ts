import type { StyleProp, TextStyle } from 'react-native';

export type HtmlTextProps = {
  /** A piece of HTML from the shop's editors. */
  html: string;
  style?: StyleProp<TextStyle>;
  /** Written from right to left. */
  rtl?: boolean;
};
