import type { ReactElement } from 'react';

export type SwipeProps = {
  /** The bubble. */
  children: ReactElement;
  /** She has drawn the bubble far enough to answer it. Called once a swipe. */
  onReply: () => void;
  /** Changes while the bubble stands, which keeps what it is doing: a voice plays on when the visit ends. */
  enabled?: boolean;
  /** What tells the entry that is shown from others: lists recycle bubbles. */
  recycleKey?: string;
};

/** The app reads from right to left: an answer is drawn to the right. Distances are in pixels. */
export const SWIPE_START_DISTANCE = 6;
export const SWIPE_REPLY_DISTANCE = 44;
export const MAX_SWIPE_DISTANCE = 72;

/** The share of the finger's movement that a bubble still follows beyond the full distance. */
const ELASTICITY = 0.2;

/** How far a bubble moves with a finger: beyond the full distance like a rubber band. */
export const getBubbleOffset = (fingerDistance: number) => {
  'worklet';
  return Math.max(
    0,
    Math.min(fingerDistance, MAX_SWIPE_DISTANCE + (fingerDistance - MAX_SWIPE_DISTANCE) * ELASTICITY),
  );
};
