import type { ReactNode } from 'react';
import type { TextProps } from 'react-native';

/** Returns the text unchanged. Only Android needs an extra mark: other platforms respect `writingDirection`. */
export const addRtlMarks = ({ children }: TextProps): ReactNode => children;
