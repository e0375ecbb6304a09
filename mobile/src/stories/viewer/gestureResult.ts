const SWIPE_DISTANCE_THRESHOLD = 0.2;
const SWIPE_VELOCITY_THRESHOLD = 700;
/**
 * In points per second. If the finger is faster than this at the end of a swipe, its last direction counts. Otherwise,
 * its distance from the start counts.
 */
const MIN_DIRECTION_VELOCITY = 50;
const MODAL_DISMISS_DISTANCE_THRESHOLD = 0.2;
const MODAL_DISMISS_VELOCITY_THRESHOLD = 800;

/** Distances in points, velocities in points per second. Positive values mean right and down. */
export type GestureEnd = { x: number; y: number; velocityX: number; velocityY: number };
export type Bounds = { width: number; height: number; isFirst: boolean; isLast: boolean };
export type GestureResult = 'next' | 'previous' | 'close' | 'stay';

/**
 * Returns what happens at the end of a horizontal swipe. A swipe to the right shows the next story, because the app is
 * read from right to left.
 */
export function getSwipeResult(
  { x, velocityX }: GestureEnd,
  { width, isFirst, isLast }: Bounds,
): GestureResult {
  'worklet';
  const isFarOrFastEnough =
    Math.abs(x) >= width * SWIPE_DISTANCE_THRESHOLD || Math.abs(velocityX) >= SWIPE_VELOCITY_THRESHOLD;
  if (!isFarOrFastEnough) return 'stay';
  const isForward = (Math.abs(velocityX) > MIN_DIRECTION_VELOCITY ? velocityX : x) >= 0;
  if (isForward) return isLast ? 'close' : 'next';
  return isFirst ? 'stay' : 'previous';
}

/** Returns what happens at the end of a vertical drag. Only a drag down can close the viewer. */
export function getDragResult({ y, velocityY }: GestureEnd, { height }: Bounds): GestureResult {
  'worklet';
  const isFarOrFastEnough =
    y >= height * MODAL_DISMISS_DISTANCE_THRESHOLD || velocityY >= MODAL_DISMISS_VELOCITY_THRESHOLD;
  return y > 0 && isFarOrFastEnough ? 'close' : 'stay';
}
