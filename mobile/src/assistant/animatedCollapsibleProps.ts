import type { ReactNode } from 'react';

export type AnimatedCollapsibleProps = {
  isOpen: boolean;
  /** Opens with a movement as soon as it is there. */
  animateOnMount?: boolean;
  /** Milliseconds, as all times here. */
  duration: number;
  delay?: number;
  /** After each movement, and also where nothing moves. */
  onEnd?: (isOpen: boolean) => void;
  testID?: string;
  children: ReactNode;
};
