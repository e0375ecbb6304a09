import type { PhaseRun } from '../../model/history';
import {
  avoidCalloutCollisions,
  CALLOUT_HEIGHT,
  type Callout,
  formatCycleDateRange,
  getCallouts,
  getRibbonSizes,
} from './ribbonLayout';

const join = ({ start, end }: { start: string; end: string }) => `${start} - ${end}`;

test.each([
  ['20250917', '20251017', false, '26 شهریور - 25 مهر'],
  ['20250917', '20251017', true, '26 شهریور - 25 مهر 1404'],
  ['20250310', '20250405', false, '20 اسفند 1403 - 16 فروردین 1404'],
])('%s to %s', (startDate, endDate, hasFullEnd, text) =>
  expect(formatCycleDateRange({ startDate, endDate }, join, hasFullEnd)).toBe(text),
);

test.each([
  [359, 2, 82, 128],
  [479, 2, 82, 148],
  [480, 3, 70, 168],
])('a window %i wide', (width, columns, ringSize, panelRing) =>
  expect(getRibbonSizes(width)).toMatchObject({ columns, ringSize, panelRing }),
);

const PERIOD_FIRST: PhaseRun[] = [
  { phase: 'PERIOD', length: 5 },
  { phase: 'REGULAR', length: 2 },
  { phase: 'OVULATION', length: 5 },
  { phase: 'REGULAR', length: 14 },
  { phase: 'PMS', length: 5 },
];

test('a callout counts all days of its phase and points at the longest run', () => {
  const [ovulation, pms, period, regular] = getCallouts(
    { dayCount: 31, runs: PERIOD_FIRST },
    getRibbonSizes(390),
    348,
  );
  expect([period?.phase, period?.side, period?.length]).toEqual(['PERIOD', 'right', 5]);
  expect([ovulation?.phase, pms?.phase, regular?.phase].sort()).toEqual(['OVULATION', 'PMS', 'REGULAR']);
});

/** Cycles of all lengths, and some that no rule would make. */
const cycles: PhaseRun[][] = [
  ...Array.from({ length: 90 }, (_, index): PhaseRun[] => [
    { phase: 'PERIOD', length: Math.min(5, index + 1) },
    { phase: 'REGULAR', length: Math.max(0, index - 20) },
    { phase: 'OVULATION', length: Math.min(5, index) },
    { phase: 'REGULAR', length: 7 },
    { phase: 'PMS', length: 5 },
  ]),
  [...PERIOD_FIRST].reverse(),
  [
    { phase: 'REGULAR', length: 40 },
    { phase: 'PERIOD', length: 1 },
    { phase: 'OVULATION', length: 1 },
    { phase: 'PMS', length: 1 },
  ],
];

test.each([320, 375, 390, 600])('no callout covers another or leaves the card, %i wide', (width) => {
  const sizes = getRibbonSizes(width);
  const stage = width - 42;
  const faults = cycles.filter((runs) => {
    const dayCount = runs.reduce((sum, { length }) => sum + length, 0);
    const callouts = getCallouts({ dayCount, runs }, sizes, stage);
    return callouts.some(
      (one, index) =>
        one.left < 0 ||
        one.left + one.width > stage ||
        one.top < 0 ||
        one.top + CALLOUT_HEIGHT > sizes.stageHeight ||
        callouts
          .slice(index + 1)
          .some(
            (other) =>
              Math.abs(one.top - other.top) < CALLOUT_HEIGHT && Math.abs(one.left - other.left) < one.width,
          ),
    );
  });
  expect(faults).toEqual([]);
});

const callout = (desiredTop: number) => ({ desiredTop }) as Callout;
const topsOf = (wanted: number[], height: number) =>
  avoidCalloutCollisions(wanted.map(callout), height).map(({ top }) => top);

test.each([
  ['far apart', [120, 10], [10, 120]],
  ['too near', [20, 30], [20, 70]],
  ['beyond the lower edge', [100, 150], [88, 138]],
  ['beyond both', [150, -20, 20], [0, 50, 138]],
])('callouts %s', (_, wanted, tops) => expect(topsOf(wanted, 184)).toEqual(tops));
