export const SLIDE_MS = 380;
export const SNAP_MS = 180;
export const FADE_OUT_MS = 160;
export const FADE_IN_MS = 180;
export const INITIAL_FADE_IN_MS = 220;

/** A drag over more than this part of the page's width opens the next or previous month. */
const DIST_RATIO = 0.2;
/** In pixels per second. A faster swipe changes the month even if it is short. */
const VELOCITY_PXS = 500;
/** After moving this far up or down, in pixels, the finger scrolls the screen and can't change the month. */
export const FAIL_OFFSET_Y = 8;
/** The swipe starts after the finger has moved this far sideways, in pixels. Shorter moves are taps. */
export const ACTIVE_OFFSET_X = 12;

/** 1 is the next month, -1 the previous month. */
export type MonthStep = 1 | -1;

/** Rounds down to an odd number, but at least 3: the pager needs a middle page and equally many pages on each side. */
export const clampToOdd = (count: number) => Math.max(3, count % 2 ? count : count - 1);
export const PAGE_COUNT = clampToOdd(3);
export const CENTER_PAGE_INDEX = Math.floor(PAGE_COUNT / 2);

/** Returns `translateX` for a page. Jalali pages run from right to left, so their offset is positive. */
export function getPageOffset(pageIndex: number, pageWidth: number, isGregorian: boolean): number {
  'worklet';
  return (isGregorian ? -pageIndex : pageIndex) * pageWidth;
}

/** Returns which month becomes visible when the pages move left or right. The next Jalali month is at the left. */
export function getMonthStepOfDirection(isMovingLeft: boolean, isGregorian: boolean): MonthStep {
  'worklet';
  return isMovingLeft === isGregorian ? 1 : -1;
}

/** Decides which month opens when the user ends a swipe. 0 means that the drag was too short and too slow. */
export function getSwipeMonthStep(
  dragDistance: number,
  velocity: number,
  pageWidth: number,
  isGregorian: boolean,
): MonthStep | 0 {
  'worklet';
  const minDragDistance = pageWidth * DIST_RATIO;
  if (dragDistance <= -minDragDistance || velocity <= -VELOCITY_PXS)
    return getMonthStepOfDirection(true, isGregorian);
  if (dragDistance >= minDragDistance || velocity >= VELOCITY_PXS)
    return getMonthStepOfDirection(false, isGregorian);
  return 0;
}
