import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SkeletonContainerProps = {
  children?: ReactNode;
  /** Colour of the shapes. */
  backgroundColor?: string;
  /** Colour of the highlight that moves over the shapes. */
  highlightColor?: string;
  animation?: 'pulse' | 'wave' | 'none';
  /** Milliseconds for one repetition of the animation. A higher number makes it slower. */
  speed?: number;
  style?: StyleProp<ViewStyle>;
};

/** A placeholder shape. `style` must set its size and can round its corners. */
export type SkeletonProps = { style?: StyleProp<ViewStyle> };
