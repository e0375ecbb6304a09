const SWIPE_DISTANCE_THRESHOLD = 0.2;
const SWIPE_VELOCITY_THRESHOLD = 700;
/** A finger that goes faster than this decides the direction, wherever it has come to. */
const DIRECTION_VELOCITY = 50;
const MODAL_DISMISS_DISTANCE_THRESHOLD = 0.2;
const MODAL_DISMISS_VELOCITY_THRESHOLD = 800;

/** In points and points a second, to the right and down. */
export type GestureEnd = { x: number; y: number; velocityX: number; velocityY: number };
export type Bounds = { width: number; height: number; isFirst: boolean; isLast: boolean };
export type GestureResult = 'next' | 'previous' | 'close' | 'rest';

/** What follows when a finger lets go of a swipe between stories. */
export function getSwipeResult(
  { x, velocityX }: GestureEnd,
  { width, isFirst, isLast }: Bounds,
): GestureResult {
  'worklet';
  const isEnough =
    Math.abs(x) >= width * SWIPE_DISTANCE_THRESHOLD || Math.abs(velocityX) >= SWIPE_VELOCITY_THRESHOLD;
  if (!isEnough) return 'rest';
  const goesOn = (Math.abs(velocityX) > DIRECTION_VELOCITY ? velocityX : x) >= 0;
  if (goesOn) return isLast ? 'close' : 'next';
  return isFirst ? 'rest' : 'previous';
}

/** What follows when it lets go of a drag up or down. */
export function getDragResult({ y, velocityY }: GestureEnd, { height }: Bounds): GestureResult {
  'worklet';
  const isEnough =
    y >= height * MODAL_DISMISS_DISTANCE_THRESHOLD || velocityY >= MODAL_DISMISS_VELOCITY_THRESHOLD;
  return y > 0 && isEnough ? 'close' : 'rest';
}
