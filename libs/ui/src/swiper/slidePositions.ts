/** A slow drag must cover this share of a slide to change to the next one. */
const MIN_DRAG_FRACTION = 0.2;
/** A swipe faster than this, in pixels per second, changes the slide after any distance. */
const MIN_SWIPE_VELOCITY = 500;

export type SlideSettings = {
  slideCount: number;
  /** Whether the first slide follows the last one. */
  isEndless: boolean;
};

/** How far a slide is from the visible position, in slides. 0 is visible, 1 is the next slide, -1 the previous one. */
export function getSlideOffset(
  index: number,
  slidePosition: number,
  { slideCount, isEndless }: SlideSettings,
): number {
  'worklet';
  const distance = index - slidePosition;
  return isEndless ? distance - slideCount * Math.round(distance / slideCount) : distance;
}

/** Converts a position to the index of a slide. With `isEndless`, positions continue after the last slide. */
export function getSlideIndex(slidePosition: number, slideCount: number): number {
  'worklet';
  return ((slidePosition % slideCount) + slideCount) % slideCount;
}

/**
 * A drag moves by one slide at most. At the first and the last slide, the slides follow the finger only a little, to
 * show that there are no more slides.
 */
export function limitDragDistance(
  dragDistanceInSlides: number,
  currentSlidePosition: number,
  { slideCount, isEndless }: SlideSettings,
): number {
  'worklet';
  const hasNeighbor =
    isEndless ||
    (dragDistanceInSlides > 0 ? currentSlidePosition < slideCount - 1 : currentSlidePosition > 0);
  return hasNeighbor ? Math.min(Math.max(dragDistanceInSlides, -1), 1) : dragDistanceInSlides / 4;
}

/**
 * Returns the position to which the slides move after a drag. `dragDistanceInSlides` and `velocity` are positive if the
 * finger moved to the right, towards the next slide.
 */
export function getSnapPosition(
  currentSlidePosition: number,
  dragDistanceInSlides: number,
  velocity: number,
  { slideCount, isEndless }: SlideSettings,
): number {
  'worklet';
  const isFastSwipe = Math.abs(velocity) >= MIN_SWIPE_VELOCITY;
  const changesSlide = isFastSwipe
    ? velocity * dragDistanceInSlides > 0
    : Math.abs(dragDistanceInSlides) >= MIN_DRAG_FRACTION;
  const nextPosition = changesSlide
    ? currentSlidePosition + Math.sign(dragDistanceInSlides)
    : currentSlidePosition;
  return isEndless ? nextPosition : Math.min(Math.max(nextPosition, 0), slideCount - 1);
}
