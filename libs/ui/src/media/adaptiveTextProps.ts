import type { CSSProperties, ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

export type AdaptiveTextProps = {
  children?: ReactNode;
  /** The HTML element in the web app. */
  as?: 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6' | 'p' | 'span' | 'div';
  webStyle?: CSSProperties;
  nativeStyle?: StyleProp<TextStyle>;
  /** HTML from a server. In the web app it replaces `children`, and it is sanitized before it is rendered. */
  dangerouslySetInnerHTML?: string;
};
