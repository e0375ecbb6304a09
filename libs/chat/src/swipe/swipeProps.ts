import type { ReactElement } from 'react';

export type SwipeProps = {
  /** The bubble. */
  children: ReactElement;
  /** She has drawn the bubble far enough to answer it. Called once a swipe. */
  onReply: () => void;
  /** Changes while the bubble stands, which keeps what it is doing: a voice plays on when the visit ends. */
  enabled?: boolean;
  /** What tells the entry that is shown from others: a list may draw one in the place of another. */
  recycleKey?: string;
};

/** The app reads from right to left: an answer is drawn to the right. Ways are in pixels. */
export const START = 6;
export const FAR_ENOUGH = 44;
export const FULL = 72;

/** So much of the way a finger goes on beyond the full one. */
const GIVE = 0.2;

/** How far a bubble follows a finger. */
export const wayOf = (drawn: number) => {
  'worklet';
  return Math.max(0, Math.min(drawn, FULL + (drawn - FULL) * GIVE));
};
