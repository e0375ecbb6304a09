import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type SkeletonContainerProps = {
  children?: ReactNode;
  /** The shapes' own colour. */
  backgroundColor?: string;
  /** What passes over them. */
  highlightColor?: string;
  animation?: 'pulse' | 'wave' | 'none';
  /** How long one pass takes, in milliseconds. */
  speed?: number;
  style?: StyleProp<ViewStyle>;
};

/** One placeholder shape. Its style gives size and corners. */
export type SkeletonProps = { style?: StyleProp<ViewStyle> };
