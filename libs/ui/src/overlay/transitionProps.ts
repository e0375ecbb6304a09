import type { ReactNode } from 'react';

export type TransitionProps = {
  /** In its place, or away. */
  isVisible: boolean;
  /** Where it comes from and goes to. */
  hiddenStyle: HiddenStyle;
  duration?: number;
  style?: object;
  children?: ReactNode;
};

export type HiddenStyle = { opacity?: number; translateY?: number | `${number}%`; scale?: number };

/** How long sheets and modals take to come and to go. */
export const TRANSITION_DURATION = 220;
