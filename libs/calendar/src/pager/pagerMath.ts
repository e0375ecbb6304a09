export const SLIDE_MS = 380;
export const SNAP_MS = 180;
export const FADE_OUT_MS = 160;
export const FADE_IN_MS = 180;
export const INITIAL_FADE_IN_MS = 220;

/** The part of its width that a page must be dragged to turn. */
const DIST_RATIO = 0.2;
/** A finger that leaves faster than this turns the page however far it came. */
const VELOCITY_PXS = 500;
/** Up or down, it scrolls what lies around the pager. */
export const FAIL_OFFSET_Y = 8;
export const ACTIVE_OFFSET_X = 12;

/** A neighbour of the month: 1 is the next, -1 the previous one. */
export type PageDirection = 1 | -1;

/** The larger of 3 and the odd number at or beneath `count`: a strip needs a middle. */
export const clampToOdd = (count: number) => Math.max(3, count % 2 ? count : count - 1);
export const PAGES = clampToOdd(3);
export const CENTER = Math.floor(PAGES / 2);

/** How far the strip is moved to show a page. In the Jalali calendar the next one waits at the left. */
export function getStripOffset(page: number, width: number, isGregorian: boolean): number {
  'worklet';
  return (isGregorian ? -page : page) * width;
}

/** The neighbour that comes into sight as the strip moves to the left or to the right. */
export function getRevealedDirection(isLeftward: boolean, isGregorian: boolean): PageDirection {
  'worklet';
  return isLeftward === isGregorian ? 1 : -1;
}

/** What a finger that leaves the strip turns to, if anything. */
export function getSwipeDirection(
  travel: number,
  velocity: number,
  width: number,
  isGregorian: boolean,
): PageDirection | 0 {
  'worklet';
  const far = width * DIST_RATIO;
  if (travel <= -far || velocity <= -VELOCITY_PXS) return getRevealedDirection(true, isGregorian);
  if (travel >= far || velocity >= VELOCITY_PXS) return getRevealedDirection(false, isGregorian);
  return 0;
}
