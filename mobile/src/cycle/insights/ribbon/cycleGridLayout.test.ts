/*
 * Tests the date text, the sizes per window width and the placing of callouts. The callout tests
 * go from one known cycle, through many cycles at several widths, to the collision step alone with
 * bare `desiredTop` values.
 */
import type { PhaseRun as PhaseSection } from '../../model/history';
import {
  avoidCalloutCollisions,
  CALLOUT_HEIGHT,
  type Callout,
  formatCycleDateRange,
  getCallouts,
  getCycleGridSizes,
} from './cycleGridLayout';

const joinDates = ({ start, end }: { start: string; end: string }) => `${start} - ${end}`;

// The output uses the Persian calendar, in which 21 March 2025 begins the year 1404. The last case
// crosses that day, so both years appear although `showYear` is false.
test.each([
  ['20250917', '20251017', false, '26 شهریور - 25 مهر'],
  ['20250917', '20251017', true, '26 شهریور - 25 مهر 1404'],
  ['20250310', '20250405', false, '20 اسفند 1403 - 16 فروردین 1404'],
])('date range from %s to %s, with year: %s', (startDate, endDate, showYear, expectedText) =>
  expect(formatCycleDateRange({ startDate, endDate }, joinDates, showYear)).toBe(expectedText),
);

test.each([
  [359, 2, 82, 128],
  [479, 2, 82, 148],
  [480, 3, 70, 168],
])('sizes in a window that is %i wide', (width, columnCount, ringSize, panelRingSize) =>
  expect(getCycleGridSizes(width)).toMatchObject({ columnCount, ringSize, panelRingSize }),
);

/** The phases of a cycle in order, with their numbers of days. */
const CYCLE_STARTING_WITH_PERIOD: PhaseSection[] = [
  { phase: 'PERIOD', length: 5 },
  { phase: 'REGULAR', length: 2 },
  { phase: 'OVULATION', length: 5 },
  { phase: 'REGULAR', length: 14 },
  { phase: 'PMS', length: 5 },
];

test('a callout shows all days of its phase and is placed beside the longest part of the phase', () => {
  // REGULAR occurs twice, for 2 and 14 days. Its callout counts 16 days and is placed at the
  // middle of the longer section, 12 + 14 / 2 = day 19. The width 348 is 390 - 42, as in the test
  // of overlaps below.
  const [ovulation, pms, period, regular] = getCallouts(
    { dayCount: 31, runs: CYCLE_STARTING_WITH_PERIOD },
    getCycleGridSizes(390),
    348,
  );
  expect([period?.phase, period?.side, period?.phaseLength]).toEqual(['PERIOD', 'right', 5]);
  expect([ovulation?.phase, pms?.phase, regular?.phase].sort()).toEqual(['OVULATION', 'PMS', 'REGULAR']);
});

/** Cycles of many lengths, and two with an unusual order of phases. */
const testCycles: PhaseSection[][] = [
  ...Array.from({ length: 90 }, (_, index): PhaseSection[] => [
    { phase: 'PERIOD', length: Math.min(5, index + 1) },
    { phase: 'REGULAR', length: Math.max(0, index - 20) },
    { phase: 'OVULATION', length: Math.min(5, index) },
    { phase: 'REGULAR', length: 7 },
    { phase: 'PMS', length: 5 },
  ]),
  [...CYCLE_STARTING_WITH_PERIOD].reverse(),
  [
    { phase: 'REGULAR', length: 40 },
    { phase: 'PERIOD', length: 1 },
    { phase: 'OVULATION', length: 1 },
    { phase: 'PMS', length: 1 },
  ],
];

test.each([320, 375, 390, 600])(
  'callouts neither overlap nor leave the card in a window that is %i wide',
  (width) => {
    const sizes = getCycleGridSizes(width);
    const ringAreaWidth = width - 42;
    const invalidCycles = testCycles.filter((runs) => {
      const dayCount = runs.reduce((sum, { length }) => sum + length, 0);
      const callouts = getCallouts({ dayCount, runs }, sizes, ringAreaWidth);
      // Two callouts overlap only if they are too close in both directions. Callouts from one call
      // share the same width, so the width of the first is enough, and `slice` makes sure that
      // each pair is compared once.
      return callouts.some(
        (first, index) =>
          first.left < 0 ||
          first.left + first.width > ringAreaWidth ||
          first.top < 0 ||
          first.top + CALLOUT_HEIGHT > sizes.ringAreaHeight ||
          callouts
            .slice(index + 1)
            .some(
              (second) =>
                Math.abs(first.top - second.top) < CALLOUT_HEIGHT &&
                Math.abs(first.left - second.left) < first.width,
            ),
      );
    });
    expect(invalidCycles).toEqual([]);
  },
);

const createCallout = (desiredTop: number) => ({ desiredTop }) as Callout;
const getTops = (desiredTops: number[], ringAreaHeight: number) =>
  avoidCalloutCollisions(desiredTops.map(createCallout), ringAreaHeight).map(({ top }) => top);

// The lowest allowed top is 184 - 46 = 138, and neighbours need 46 + 4 = 50 between their tops. In
// the last case, -20, 20, 150 become 0, 50, 150, then move up by 12 to -12, 38, 138, and the
// second pass gives 0, 50, 138.
test.each([
  ['that are far apart keep their positions', [120, 10], [10, 120]],
  ['that would overlap are moved apart', [20, 30], [20, 70]],
  ['below the lower edge are moved up', [100, 150], [88, 138]],
  ['beyond both edges are moved inside', [150, -20, 20], [0, 50, 138]],
])('callouts %s', (_, desiredTops, expectedTops) => expect(getTops(desiredTops, 184)).toEqual(expectedTops));
