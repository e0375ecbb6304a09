/*
 * Checks the swipe thresholds: at width 350, a drag counts from 70 px, and a long left drag
 * outweighs a fast rightward velocity.
 */
import { getSwipeMonthStep } from './pagerMath';

test.each([
  ['jalali', 84, 0, 1],
  ['jalali', 60, 0, 0],
  ['jalali', -40, -700, -1],
  ['gregory', -75, 0, 1],
  ['gregory', -90, 600, 1],
  ['gregory', 20, 600, -1],
])(
  'in the %s calendar, dragging by %i px at %i px/s moves by %i months',
  (type, dragDistance, velocity, expectedMonthStep) => {
    expect(getSwipeMonthStep(dragDistance, velocity, 350, type === 'gregory')).toBe(expectedMonthStep);
  },
);
