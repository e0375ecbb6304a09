import { angleOf, clampAngle, continueTurn, dayAngle, dayStep, nearestDay } from './geometry';

test('the days spread evenly and leave the top open', () => {
  expect(dayAngle(1, 28)).toBeCloseTo(13.2938, 4);
  expect(dayAngle(10, 28)).toBeCloseTo(124.43, 2);
  expect(dayAngle(28, 28)).toBeCloseTo(346.7062, 4);
  expect(dayStep(20)).toBeCloseTo(5426.353 / 19, 3);
  expect([dayAngle(1, 1), dayStep(1)]).toEqual([dayAngle(1, 28), 0]);
});

test.each([
  ['before the first day', 2, 28, 1],
  ['after the last', 359, 28, 28],
  ['a little before the middle of two', (dayAngle(4, 28) + dayAngle(5, 28)) / 2 - 0.01, 28, 4],
  ['in the middle', (dayAngle(4, 28) + dayAngle(5, 28)) / 2, 28, 4],
  ['a little after it', (dayAngle(4, 28) + dayAngle(5, 28)) / 2 + 0.01, 28, 5],
  ['on the only day', 200, 1, 1],
])('the nearest day %s', (_, angle, days, day) => {
  expect(nearestDay(angle, days)).toBe(day);
});

test.each([
  [0, -1, 0],
  [1, 0, 90],
  [0, 1, 180],
  [-1, 0, 270],
  [0, 0, 180],
])('the point %i, %i lies at %i degrees', (x, y, angle) => {
  expect(angleOf(x, y)).toBeCloseTo(angle);
});

/** Where the cursor is after the finger went from day to day, and to an angle at last. */
function turned(from: number, ...angles: number[]) {
  let turn = dayAngle(from, 28);
  for (const angle of angles) turn = continueTurn(turn, angle, 28);
  return nearestDay(clampAngle(turn, 28), 28);
}

test.each<[string, number, ...number[]]>([
  ['follows the finger', 13, 100, 161],
  ['stops at the end', 28, 300, 350, 10, 60],
  ['and goes back with the finger', 23, 300, 350, 10, 60, 10, 350, 285],
  ['stops at the beginning', 1, 60, 10, 350, 300],
  ['never leaps over the top, however fast', 28, 296, 20],
  ['nor the other way', 1, 60, 300],
  ['meets a finger that has gone all the way round', 25, 340, 60, 180, 300, 355, 310],
])('the cursor %s', (_, day, first, ...angles) => {
  expect(turned(nearestDay(first, 28), ...angles)).toBe(day);
});
