import { getExplodedPhaseDistance, getLiftedPart, type RingDays, segmentsOf } from './geometry';

const drawn = (days: RingDays) =>
  segmentsOf(days).map(({ phase, from, to }) => `${phase} ${Math.round(from)}-${Math.round(to)}`);

test.each<[string, RingDays, string[]]>([
  [
    'runs follow each other clockwise from the gap',
    {
      cycleLength: 4,
      runs: [
        { phase: 'PERIOD', length: 1 },
        { phase: 'PMS', length: 3 },
      ],
    },
    ['PERIOD 17-99', 'PMS 99-343'],
  ],
  [
    'without runs the period comes first',
    { cycleLength: 4, periodLength: 1, runs: [] },
    ['PERIOD 17-99', 'REGULAR 99-343'],
  ],
  ['a cycle without a period is grey', { cycleLength: 30 }, ['REGULAR 17-343']],
  ['a period as long as its cycle fills it', { cycleLength: 5, periodLength: 9 }, ['PERIOD 17-343']],
  ['a cycle without a day is drawn as one of a day', { cycleLength: 0 }, ['REGULAR 17-343']],
])('%s', (_, days, segments) => expect(drawn(days)).toEqual(segments));

test.each([
  [5, 28, 22],
  [7, 28, 24.67],
  [10, 28, 30],
  [1, 0, 30],
])('%i of %i days lift %d points', (phase, cycle, distance) =>
  expect(getExplodedPhaseDistance(phase, cycle)).toBeCloseTo(distance, 2),
);

test('a short phase lifts whole, of a long one the middle', () => {
  expect(getLiftedPart({ from: 20, to: 60 })).toEqual({ from: 20, to: 60 });
  const { from, to } = getLiftedPart({ from: 17, to: 343 });
  expect([from + to, to - from]).toEqual([360, expect.closeTo(0.26 * 326)]);
});
