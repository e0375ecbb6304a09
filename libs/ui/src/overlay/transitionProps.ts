import type { ReactNode } from 'react';

export type TransitionProps = {
  isVisible: boolean;
  /** The style in which the opening animation starts and the closing animation ends. */
  hiddenStyle: HiddenStyle;
  /** In milliseconds. */
  duration?: number;
  style?: object;
  children?: ReactNode;
};

export type HiddenStyle = {
  opacity?: number;
  translateX?: `${number}%`;
  translateY?: number | `${number}%`;
  scale?: number;
};

/** The duration of the opening and closing animations of sheets and modals. */
export const TRANSITION_DURATION_MS = 220;
