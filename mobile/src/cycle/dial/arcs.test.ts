import { type Arc, getCycleArcs, getDayColor, getDialArcPath, getDotsPath } from './arcs';
import { dayStep, getDayPosition } from './geometry';

const RANGES = [
  {},
  { startDay: 24, endDay: 5, cycleKey: 'pms' },
  { startDay: 12, endDay: 5, cycleKey: 'ovulation' },
  { startDay: 1, endDay: 5, cycleKey: 'period' },
] as const;

const cycle = (changes: Partial<Parameters<typeof getCycleArcs>[0]> = {}) =>
  getCycleArcs({ days: 28, daysLate: 0, ranges: [...RANGES], isCurrent: true, ...changes });
const drawn = (arcs: Arc[], color: Arc['color']) => {
  const arc = arcs.find((one) => one.color === color);
  return arc && [arc.from, arc.to].map(Math.round);
};
const at = (day: number, days = 28) => getDayPosition(day, days);
const rounded = (...places: number[]) => places.map(Math.round);

test('a running cycle, its period on top', () => {
  const arcs = cycle();
  expect(arcs.map(({ color }) => color)).toEqual(['TRACK', 'PMS', 'OVULATION', 'PERIOD']);
  expect(drawn(arcs, 'TRACK')).toEqual(rounded(at(1) + 10, at(28) - 10));
  expect(drawn(arcs, 'PERIOD')).toEqual(rounded(at(1) + 10, at(5) - 10));
  const half = dayStep(28) / 2;
  expect(drawn(arcs, 'OVULATION')).toEqual(rounded(at(12) - half + 20, at(16) + half - 20));
});

test('a delay is grey, and the track ends before it', () => {
  const three = cycle({ days: 31, daysLate: 3 });
  expect(drawn(three, 'TRACK')?.[1]).toBe(Math.round(at(28, 31) - 10));
  expect(drawn(three, 'EXTENDED')).toEqual(rounded(at(29, 31) + 10, at(31, 31) - 10));
  const one = cycle({ days: 29, daysLate: 1 });
  expect(drawn(one, 'EXTENDED')).toEqual(rounded(at(29, 29) - dayStep(29) / 2 + 20, at(29, 29) - 10));
});

test('what would have no length stays in sight', () => {
  const oneDay = [{ startDay: 3, endDay: 1, cycleKey: 'period' } as const];
  for (const arc of [
    ...cycle({ days: 1, ranges: [] }),
    ...cycle({ days: 110, daysLate: 1, ranges: oneDay }),
    ...cycle({ days: 20, daysLate: 20, ranges: oneDay }),
  ])
    expect(arc.to - arc.from).toBeGreaterThanOrEqual(1);
  expect(getDialArcPath({ from: 0, to: 1 })).toBe('M1000,67.5A932.5 932.5 0 0 1 1001,67.5');
});

test('a cycle that does not reach today has no phases', () => {
  expect(cycle({ isCurrent: false }).map(({ color }) => color)).toEqual(['TRACK']);
});

test.each([
  [1, 'PERIOD'],
  [8, 'EXTENDED'],
  [14, 'OVULATION'],
  [28, 'PMS'],
])('day %i is in the colour %s', (day, color) => {
  expect(getDayColor([...RANGES], day)).toBe(color);
});

test('each day has a dot but today, the last days and those of an endless cycle', () => {
  const dots = (days: number, today: number) => getDotsPath(days, today).split('M').length - 1;
  expect([dots(28, 10), dots(28, 28), dots(100, 100), dots(139, 1), dots(140, 1)]).toEqual([
    26, 27, 97, 134, 0,
  ]);
});
