/*
 * Checks which arcs a cycle gets, where they start and end, and which days get a colour or a dot.
 * Expected lengths are built from the same geometry helpers as the real arcs, so these tests cover
 * the offsets between days and arc ends, not the geometry itself.
 */
import { type Arc, getCycleArcs, getDayColor, getDialArcPath, getDotsPath } from './arcs';
import { getDayPosition, getDaySpacing } from './geometry';

/**
 * `endDay` holds a number of days, not a day: PMS runs from day 24 to 24 + 5 - 1 = 28. The empty
 * range must be skipped. The period comes last, so it is drawn on top.
 */
const RANGES = [
  {},
  { startDay: 24, endDay: 5, cycleKey: 'pms' },
  { startDay: 12, endDay: 5, cycleKey: 'ovulation' },
  { startDay: 1, endDay: 5, cycleKey: 'period' },
] as const;

const getArcs = (changes: Partial<Parameters<typeof getCycleArcs>[0]> = {}) =>
  getCycleArcs({ dayCount: 28, daysLate: 0, phaseRanges: [...RANGES], includesToday: true, ...changes });
/**
 * Rounding hides tiny floating-point differences. A missing colour gives undefined.
 */
const findRoundedArc = (arcs: Arc[], color: Arc['color']) => {
  const arc = arcs.find((candidate) => candidate.color === color);
  return arc && [arc.startLength, arc.endLength].map(Math.round);
};
const getPosition = (day: number, dayCount = 28) => getDayPosition(day, dayCount);
const roundAll = (...positions: number[]) => positions.map(Math.round);

test('the phases of the current cycle are drawn above the track, and the period on top', () => {
  const arcs = getArcs();
  expect(arcs.map(({ color }) => color)).toEqual(['TRACK', 'PMS', 'OVULATION', 'PERIOD']);
  expect(findRoundedArc(arcs, 'TRACK')).toEqual(roundAll(getPosition(1) + 10, getPosition(28) - 10));
  expect(findRoundedArc(arcs, 'PERIOD')).toEqual(roundAll(getPosition(1) + 10, getPosition(5) - 10));
  // Ovulation covers whole days, so it reaches half a day further out, less a gap of 2 * 10 at
  // each end.
  const halfDay = getDaySpacing(28) / 2;
  expect(findRoundedArc(arcs, 'OVULATION')).toEqual(
    roundAll(getPosition(12) - halfDay + 20, getPosition(16) + halfDay - 20),
  );
});

test('the days of a delay have their own arc, and the track ends before them', () => {
  const threeDaysLate = getArcs({ dayCount: 31, daysLate: 3 });
  expect(findRoundedArc(threeDaysLate, 'TRACK')?.[1]).toBe(Math.round(getPosition(28, 31) - 10));
  expect(findRoundedArc(threeDaysLate, 'EXTENDED')).toEqual(
    roundAll(getPosition(29, 31) + 10, getPosition(31, 31) - 10),
  );
  // With a single late day, an arc from middle to middle would have no length, so it starts half a
  // day earlier.
  const oneDayLate = getArcs({ dayCount: 29, daysLate: 1 });
  expect(findRoundedArc(oneDayLate, 'EXTENDED')).toEqual(
    roundAll(getPosition(29, 29) - getDaySpacing(29) / 2 + 20, getPosition(29, 29) - 10),
  );
});

test('an arc is at least 1 unit long, otherwise it would be invisible', () => {
  const oneDay = [{ startDay: 3, endDay: 1, cycleKey: 'period' } as const];
  // Each case would otherwise have an end before its start. With 110 days, half a day is about
  // 24.9, so the late arc would start at -4.9 and end at -10 relative to the last day.
  for (const arc of [
    ...getArcs({ dayCount: 1, phaseRanges: [] }),
    ...getArcs({ dayCount: 110, daysLate: 1, phaseRanges: oneDay }),
    ...getArcs({ dayCount: 20, daysLate: 20, phaseRanges: oneDay }),
  ])
    expect(arc.endLength - arc.startLength).toBeGreaterThanOrEqual(1);
  // The path starts at the top of the ring: 1000 - 932.5 = 67.5.
  expect(getDialArcPath({ startLength: 0, endLength: 1 })).toBe('M1000,67.5A932.5 932.5 0 0 1 1001,67.5');
});

test('a cycle that ended before today has no phase arcs', () => {
  expect(getArcs({ includesToday: false }).map(({ color }) => color)).toEqual(['TRACK']);
});

test.each([
  [1, 'PERIOD'],
  [8, 'EXTENDED'],
  [14, 'OVULATION'],
  [28, 'PMS'],
])('the colour of day %i is %s', (day, color) => {
  expect(getDayColor([...RANGES], day)).toBe(color);
});

test('all days have a dot except today and the last days, and cycles of 140 days or more have none', () => {
  const countDots = (dayCount: number, today: number) => getDotsPath(dayCount, today).split('M').length - 1;
  // Day 27 of 28 is at about 334.4 degrees and day 28 at 346.7, beyond the limit of 338. That
  // leaves 27 dots, or 26 if today is among them.
  expect([
    countDots(28, 10),
    countDots(28, 28),
    countDots(100, 100),
    countDots(139, 1),
    countDots(140, 1),
  ]).toEqual([26, 27, 97, 134, 0]);
});
