// Distances are fractions of the viewer's width or height. Velocities are in points per second.
const SWIPE_DISTANCE_THRESHOLD = 0.2;
const SWIPE_VELOCITY_THRESHOLD = 700;
/**
 * If the finger is faster than this at the end of a swipe, its last direction decides which story is shown. Otherwise,
 * its position relative to the start of the swipe decides.
 */
const MIN_DIRECTION_VELOCITY = 50;
const MODAL_DISMISS_DISTANCE_THRESHOLD = 0.2;
const MODAL_DISMISS_VELOCITY_THRESHOLD = 800;

/** Distances in points, velocities in points per second. Positive values mean right and down. */
export type GestureEnd = { x: number; y: number; velocityX: number; velocityY: number };
export type StoryBounds = { width: number; height: number; isFirstStory: boolean; isLastStory: boolean };
export type GestureResult = 'next' | 'previous' | 'close' | 'stay';

/**
 * Returns what happens at the end of a horizontal swipe. A swipe to the right shows the next story, because the app is
 * read from right to left.
 */
export function getSwipeResult(
  { x, velocityX }: GestureEnd,
  { width, isFirstStory, isLastStory }: StoryBounds,
): GestureResult {
  'worklet';
  const isFarOrFastEnough =
    Math.abs(x) >= width * SWIPE_DISTANCE_THRESHOLD || Math.abs(velocityX) >= SWIPE_VELOCITY_THRESHOLD;
  if (!isFarOrFastEnough) return 'stay';
  const isForward = (Math.abs(velocityX) > MIN_DIRECTION_VELOCITY ? velocityX : x) >= 0;
  if (isForward) return isLastStory ? 'close' : 'next';
  return isFirstStory ? 'stay' : 'previous';
}

/** Returns what happens at the end of a vertical drag. Only a drag down can close the viewer. */
export function getDragResult({ y, velocityY }: GestureEnd, { height }: StoryBounds): GestureResult {
  'worklet';
  const isFarOrFastEnough =
    y >= height * MODAL_DISMISS_DISTANCE_THRESHOLD || velocityY >= MODAL_DISMISS_VELOCITY_THRESHOLD;
  return y > 0 && isFarOrFastEnough ? 'close' : 'stay';
}
