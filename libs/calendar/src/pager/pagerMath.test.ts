import { getSwipeDirection } from './pagerMath';

test.each([
  ['jalali', 84, 0, 1],
  ['jalali', 60, 0, 0],
  ['jalali', -40, -700, -1],
  ['gregory', -75, 0, 1],
  ['gregory', -90, 600, 1],
  ['gregory', 20, 600, -1],
])('in the %s strip %i points at %i a second turn to %i', (type, travel, velocity, way) => {
  expect(getSwipeDirection(travel, velocity, 350, type === 'gregory')).toBe(way);
});
