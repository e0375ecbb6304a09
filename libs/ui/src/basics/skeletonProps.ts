import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SkeletonContainerProps = {
  children?: ReactNode;
  /** Colour of the shapes. */
  backgroundColor?: string;
  /** Colour of the highlight that moves over the shapes. */
  highlightColor?: string;
  animation?: 'pulse' | 'wave' | 'none';
  /** Duration of one repetition of the animation, in milliseconds. */
  speed?: number;
  style?: StyleProp<ViewStyle>;
};

/** A placeholder shape. `style` must set its size and can round its corners. */
export type SkeletonProps = { style?: StyleProp<ViewStyle> };
