import type { ReactNode } from 'react';

export type MovementProps = {
  /** In its place, or away. */
  shown: boolean;
  /** Where it comes from and goes to. */
  away: Away;
  duration?: number;
  style?: object;
  children?: ReactNode;
};

export type Away = { opacity?: number; translateY?: number | `${number}%`; scale?: number };

/** How long sheets and modals take to come and to go. */
export const MOVEMENT = 220;
