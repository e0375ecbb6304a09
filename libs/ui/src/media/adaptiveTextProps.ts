import type { CSSProperties, ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

export type AdaptiveTextProps = {
  children?: ReactNode;
  /** The element of the web build. */
  as?: 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'h6' | 'p' | 'span' | 'div';
  webStyle?: CSSProperties;
  nativeStyle?: StyleProp<TextStyle>;
  /** HTML of a server in place of the children, in the web build. It is cleaned first. */
  dangerouslySetInnerHTML?: string;
};
