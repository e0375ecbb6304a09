/*
 * Checks the thresholds and directions of swipes and drags, with values just above and below each
 * limit.
 */
import { type GestureResult, getDragResult, getSwipeResult, type ViewerInfo } from './gestureResult';

const MIDDLE = { width: 390, height: 844, isFirstStory: false, isLastStory: false };
const FIRST = { ...MIDDLE, isFirstStory: true };
const LAST = { ...MIDDLE, isLastStory: true };

// The distance limit is 390 * 0.2 = 78 points, so 80 is enough and 70 isn't. At -60 points per
// second the velocity sets the direction, but at -40 the distance does.
test.each<[number, number, ViewerInfo, GestureResult]>([
  [80, 0, MIDDLE, 'next'],
  [70, 0, MIDDLE, 'none'],
  [-80, 0, MIDDLE, 'previous'],
  [30, 750, MIDDLE, 'next'],
  [30, 690, MIDDLE, 'none'],
  [100, -60, MIDDLE, 'previous'],
  [100, -40, MIDDLE, 'next'],
  [-100, 0, FIRST, 'none'],
  [100, 0, FIRST, 'next'],
  [100, 0, LAST, 'close'],
  [-100, 0, LAST, 'previous'],
])('a horizontal swipe of %d points at %d points per second within %j', (x, velocityX, limits, expected) => {
  expect(getSwipeResult({ x, y: 0, velocityX, velocityY: 0 }, limits)).toBe(expected);
});

// The distance limit is 844 * 0.2 = 168.8 points. The last row is fast enough but ends above its
// start, so it doesn't close the viewer.
test.each<[number, number, GestureResult]>([
  [170, 0, 'close'],
  [160, 0, 'none'],
  [40, 850, 'close'],
  [-300, 0, 'none'],
  [-20, 900, 'none'],
])('a vertical drag of %d points at %d points per second results in "%s"', (y, velocityY, expected) => {
  expect(getDragResult({ x: 0, y, velocityX: 0, velocityY }, MIDDLE)).toBe(expected);
});
