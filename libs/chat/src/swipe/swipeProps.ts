import type { ReactElement } from 'react';

export type SwipeToReplyProps = {
  /** The message bubble. */
  children: ReactElement;
  /** Called once per swipe, when the bubble was moved at least `SWIPE_REPLY_DISTANCE`. */
  onReply: () => void;
  /**
   * Set this to false to turn off swiping. Don't remove the component instead: the bubble would remount, and a voice
   * message would stop playing.
   */
  enabled?: boolean;
  /** The id of the message. The list reuses bubbles for other messages: when this changes, the swipe is reset. */
  recycleKey?: string;
};

/** A swipe starts after this movement. Shorter movements are taps or clicks. In pixels. */
export const SWIPE_START_DISTANCE = 6;
/** A swipe must reach this distance to start a reply. In pixels. */
export const SWIPE_REPLY_DISTANCE = 44;
/**
 * Up to this distance, the bubble follows the finger or mouse exactly. Beyond it, the bubble follows a finger more
 * slowly and a mouse not at all. In pixels.
 */
export const SWIPE_SLOWDOWN_DISTANCE = 72;

/** Beyond `SWIPE_SLOWDOWN_DISTANCE`, the bubble only moves by this fraction of the finger's movement. */
const SLOWED_SWIPE_FACTOR = 0.2;

/**
 * Returns how far a bubble moves when the finger has moved by `fingerDistance`. Beyond `SWIPE_SLOWDOWN_DISTANCE`,
 * the bubble moves less than the finger.
 */
export const getBubbleOffset = (fingerDistance: number) => {
  'worklet';
  return Math.max(
    0,
    Math.min(
      fingerDistance,
      SWIPE_SLOWDOWN_DISTANCE + (fingerDistance - SWIPE_SLOWDOWN_DISTANCE) * SLOWED_SWIPE_FACTOR,
    ),
  );
};
