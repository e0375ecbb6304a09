// Distances are fractions of the viewer's width or height. Velocities are in points per second.
const SWIPE_DISTANCE_THRESHOLD = 0.2;
const SWIPE_VELOCITY_THRESHOLD = 700;
/**
 * After a fast swipe, the finger's last direction selects the next or previous story. After a slower swipe, the
 * direction from the start to the end of the swipe selects it.
 */
const MIN_VELOCITY_TO_DECIDE_DIRECTION = 50;
const MODAL_DISMISS_DISTANCE_THRESHOLD = 0.2;
const MODAL_DISMISS_VELOCITY_THRESHOLD = 800;

/** Distances in points, velocities in points per second. Positive values mean right and down. */
export type GestureMovement = { x: number; y: number; velocityX: number; velocityY: number };
/** The size of the viewer, and whether it shows the first or last story. */
export type ViewerInfo = { width: number; height: number; isFirstStory: boolean; isLastStory: boolean };
export type GestureResult = 'next' | 'previous' | 'close' | 'none';

/**
 * Returns what happens at the end of a horizontal swipe. A swipe to the right shows the next story, because the app is
 * read from right to left.
 */
export function getSwipeResult(
  { x, velocityX }: GestureMovement,
  { width, isFirstStory, isLastStory }: ViewerInfo,
): GestureResult {
  'worklet';
  const isFarOrFastEnough =
    Math.abs(x) >= width * SWIPE_DISTANCE_THRESHOLD || Math.abs(velocityX) >= SWIPE_VELOCITY_THRESHOLD;
  if (!isFarOrFastEnough) return 'none';
  const isForward = (Math.abs(velocityX) > MIN_VELOCITY_TO_DECIDE_DIRECTION ? velocityX : x) >= 0;
  if (isForward) return isLastStory ? 'close' : 'next';
  return isFirstStory ? 'none' : 'previous';
}

/** Returns what happens at the end of a vertical drag. Only a drag down can close the viewer. */
export function getDragResult({ y, velocityY }: GestureMovement, { height }: ViewerInfo): GestureResult {
  'worklet';
  const isFarOrFastEnough =
    y >= height * MODAL_DISMISS_DISTANCE_THRESHOLD || velocityY >= MODAL_DISMISS_VELOCITY_THRESHOLD;
  return y > 0 && isFarOrFastEnough ? 'close' : 'none';
}
