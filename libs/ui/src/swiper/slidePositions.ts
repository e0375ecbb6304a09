/** A slow drag must cover this share of a slide to change to the next one. */
const MIN_DRAG_DISTANCE = 0.2;
/** A swipe faster than this, in pixels per second, changes the slide after any distance. */
const MIN_FLICK_VELOCITY = 500;

export type SlideSequence = {
  count: number;
  /** Whether the first slide follows the last one. */
  loops: boolean;
};

/** How far a slide is from the visible position, in slides. 0 is visible, 1 is the next slide, -1 the previous one. */
export function getSlideOffset(slide: number, position: number, { count, loops }: SlideSequence): number {
  'worklet';
  const distance = slide - position;
  return loops ? distance - count * Math.round(distance / count) : distance;
}

/** Converts a position to the index of a slide. With `loops`, positions continue after the last slide. */
export function getSlideIndex(position: number, count: number): number {
  'worklet';
  return ((position % count) + count) % count;
}

/**
 * A drag moves by one slide at most. At the first and the last slide, the slides follow the finger only a little, to
 * show that nothing more comes.
 */
export function limitDragDistance(
  dragDistance: number,
  restPosition: number,
  { count, loops }: SlideSequence,
): number {
  'worklet';
  const hasNeighbor = loops || (dragDistance > 0 ? restPosition < count - 1 : restPosition > 0);
  return hasNeighbor ? Math.min(Math.max(dragDistance, -1), 1) : dragDistance / 4;
}

/**
 * Returns the position to which the slides move after a drag. `dragDistance` and `velocity` are positive if the finger
 * moved to the right, towards the next slide.
 */
export function getSnapPosition(
  restPosition: number,
  dragDistance: number,
  velocity: number,
  { count, loops }: SlideSequence,
): number {
  'worklet';
  const isFlick = Math.abs(velocity) >= MIN_FLICK_VELOCITY;
  const changesSlide = isFlick ? velocity * dragDistance > 0 : Math.abs(dragDistance) >= MIN_DRAG_DISTANCE;
  const nextPosition = changesSlide ? restPosition + Math.sign(dragDistance) : restPosition;
  return loops ? nextPosition : Math.min(Math.max(nextPosition, 0), count - 1);
}
