import type { ReactNode } from 'react';
import type { TextProps } from 'react-native';

/** Only Android needs telling that a text runs from the right: all others go by its style. */
export const forceRtl = ({ children }: TextProps): ReactNode => children;
