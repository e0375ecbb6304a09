import { type Bounds, type GestureResult, getDragResult, getSwipeResult } from './gestureResult';

const MIDDLE = { width: 390, height: 844, isFirst: false, isLast: false };
const FIRST = { ...MIDDLE, isFirst: true };
const LAST = { ...MIDDLE, isLast: true };

test.each<[number, number, Bounds, GestureResult]>([
  [80, 0, MIDDLE, 'next'],
  [70, 0, MIDDLE, 'rest'],
  [-80, 0, MIDDLE, 'previous'],
  [30, 750, MIDDLE, 'next'],
  [30, 690, MIDDLE, 'rest'],
  [100, -60, MIDDLE, 'previous'],
  [100, -40, MIDDLE, 'next'],
  [-100, 0, FIRST, 'rest'],
  [100, 0, FIRST, 'next'],
  [100, 0, LAST, 'close'],
  [-100, 0, LAST, 'previous'],
])('a swipe of %d at %d points a second', (x, velocityX, bounds, outcome) => {
  expect(getSwipeResult({ x, y: 0, velocityX, velocityY: 0 }, bounds)).toBe(outcome);
});

test.each<[number, number, GestureResult]>([
  [170, 0, 'close'],
  [160, 0, 'rest'],
  [40, 850, 'close'],
  [-300, 0, 'rest'],
  [-20, 900, 'rest'],
])('a drag down of %d at %d points a second', (y, velocityY, outcome) => {
  expect(getDragResult({ x: 0, y, velocityX: 0, velocityY }, MIDDLE)).toBe(outcome);
});
