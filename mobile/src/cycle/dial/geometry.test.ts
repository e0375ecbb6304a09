/*
 * Checks the conversions between days, angles and points, and then plays whole drags through them.
 * Most cases use 28 days, which puts neighbouring days about 12.35 degrees apart.
 */
import {
  clampAngle,
  getDayAngle,
  getDaySpacing,
  getNearestDay,
  getNextFingerAngle,
  getPointAngle,
} from './geometry';

test("the days are spread evenly, with a gap at 12 o'clock", () => {
  expect(getDayAngle(1, 28)).toBeCloseTo(13.2938, 4);
  expect(getDayAngle(10, 28)).toBeCloseTo(124.43, 2);
  expect(getDayAngle(28, 28)).toBeCloseTo(346.7062, 4);
  expect(getDaySpacing(20)).toBeCloseTo(5426.353 / 19, 3);
  // A single day has no neighbour, so its spacing is 0 and it sits at the first-day angle.
  expect([getDayAngle(1, 1), getDaySpacing(1)]).toEqual([getDayAngle(1, 28), 0]);
});

test.each([
  ['before the first day', 2, 28, 1],
  ['after the last day', 359, 28, 28],
  ['just before the middle between two days', (getDayAngle(4, 28) + getDayAngle(5, 28)) / 2 - 0.01, 28, 4],
  ['exactly in the middle between two days', (getDayAngle(4, 28) + getDayAngle(5, 28)) / 2, 28, 4],
  ['just after the middle between two days', (getDayAngle(4, 28) + getDayAngle(5, 28)) / 2 + 0.01, 28, 5],
  ['in a cycle of one day', 200, 1, 1],
])('the nearest day %s', (_, angle, dayCount, day) => {
  expect(getNearestDay(angle, dayCount)).toBe(day);
});

// `y` grows downwards, so (0, -1) is at the top. The centre has no direction, but `atan2(0, -0)`
// gives 180 degrees.
test.each([
  [0, -1, 0],
  [1, 0, 90],
  [0, 1, 180],
  [-1, 0, 270],
  [0, 0, 180],
])('the point (%i, %i) is at %i degrees', (x, y, angle) => {
  expect(getPointAngle(x, y)).toBeCloseTo(angle);
});

/** Starts a drag on a day, moves the finger through the angles, and returns the day where the cursor is afterwards. */
function dragThrough(startDay: number, ...pointAngles: number[]) {
  let fingerAngle = getDayAngle(startDay, 28);
  for (const pointAngle of pointAngles) fingerAngle = getNextFingerAngle(fingerAngle, pointAngle, 28);
  // The angle is clamped only here, so the loop remembers how far the finger went beyond the end.
  return getNearestDay(clampAngle(fingerAngle, 28), 28);
}

// From day 24, the angles 350, 10 and 60 add up to 420, which is clamped to day 28. In the last
// case the angle reaches 715, passes the limit of about 706.7 and drops to 355.
test.each<[string, number, ...number[]]>([
  ['follows the finger', 13, 100, 161],
  ['stops at the last day', 28, 300, 350, 10, 60],
  ['follows the finger back from beyond the last day', 23, 300, 350, 10, 60, 10, 350, 285],
  ['stops at the first day', 1, 60, 10, 350, 300],
  ['does not jump from the last to the first day when the finger is fast', 28, 296, 20],
  ['does not jump from the first to the last day when the finger is fast', 1, 60, 300],
  ['follows the finger again after a full turn', 25, 340, 60, 180, 300, 355, 310],
])('the cursor %s', (_, expectedDay, startAngle, ...pointAngles) => {
  expect(dragThrough(getNearestDay(startAngle, 28), ...pointAngles)).toBe(expectedDay);
});
