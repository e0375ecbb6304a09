/*
 * Checks the scroll percentage within the page, beyond both of its ends, and for a page too short
 * to scroll.
 */
import { getScrollPercentage } from './getScrollPercentage';

// The visible height is 800, so a page of 3000 can scroll by 2200, and an offset of 1100 gives 50.
test.each([
  ['the top', 0, 3000, 0],
  ['the middle', 1100, 3000, 50],
  ['the end', 2200, 3000, 100],
  ['pulled down at the top', -80, 3000, 0],
  ['pulled up at the end', 2280, 3000, 100],
  ['a page that fits', 40, 700, 0],
])('scroll percentage: %s', (_title, y, height, percent) => {
  const scrollMetrics = { contentOffset: { x: 0, y }, contentSize: { width: 390, height } };
  expect(getScrollPercentage({ ...scrollMetrics, layoutMeasurement: { width: 390, height: 800 } })).toBe(
    percent,
  );
});
