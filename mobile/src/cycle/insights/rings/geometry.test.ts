import { type CycleLengths, getExplodedPhaseDistance, getMovedOutArc, getPhaseArcs } from './geometry';

const describeArcs = (cycleLengths: CycleLengths) =>
  getPhaseArcs(cycleLengths).map(({ phase, from, to }) => `${phase} ${Math.round(from)}-${Math.round(to)}`);

test.each<[string, CycleLengths, string[]]>([
  [
    'the phases follow each other clockwise, starting at the gap',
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
    'without a list of phases, the period comes first',
    { cycleLength: 4, periodLength: 1, runs: [] },
    ['PERIOD 17-99', 'REGULAR 99-343'],
  ],
  ['a cycle without a period has only the regular phase', { cycleLength: 30 }, ['REGULAR 17-343']],
  [
    'a period that is longer than the cycle fills the ring',
    { cycleLength: 5, periodLength: 9 },
    ['PERIOD 17-343'],
  ],
  ['a cycle of 0 days is drawn like a cycle of 1 day', { cycleLength: 0 }, ['REGULAR 17-343']],
])('%s', (_, ringData, expectedArcs) => expect(describeArcs(ringData)).toEqual(expectedArcs));

test.each([
  [5, 28, 22],
  [7, 28, 24.67],
  [10, 28, 30],
  [1, 0, 30],
])('a phase of %i days in a cycle of %i days moves out by %d points', (phaseLength, cycleLength, distance) =>
  expect(getExplodedPhaseDistance(phaseLength, cycleLength)).toBeCloseTo(distance, 2),
);

test('a short phase moves out completely, a long phase only with its middle part', () => {
  expect(getMovedOutArc({ from: 20, to: 60 })).toEqual({ from: 20, to: 60 });
  const { from, to } = getMovedOutArc({ from: 17, to: 343 });
  expect([from + to, to - from]).toEqual([360, expect.closeTo(0.26 * 326)]);
});
