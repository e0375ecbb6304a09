import type { ReactNode } from 'react';

export type AnimatedCollapsibleProps = {
  isOpen: boolean;
  /** Starts closed and opens with an animation after mounting. */
  animateOnMount?: boolean;
  durationMs: number;
  delayMs?: number;
  /** Called after each opening or closing, also if reduced motion is on and nothing moves. */
  onAnimationEnd?: (isOpen: boolean) => void;
  testID?: string;
  children: ReactNode;
};
