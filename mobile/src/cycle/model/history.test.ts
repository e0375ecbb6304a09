/*
 * Tests how calendar days are split into cycles and what the statistics make of them. Calendars
 * are drawn as strings with one letter per day, where a small letter is a predicted day, and
 * results are shortened to labels such as "4 complete" for comparison.
 */
import { createTestCycleDays } from '../../../tests/createTestCycleDays';
import { buildCycles, getCycleReferenceStatus, summarize } from './history';

const describeCycle = ({
  dayCount,
  isComplete,
  isCurrent,
  isPrediction,
}: ReturnType<typeof buildCycles>[number]) =>
  `${dayCount}${isComplete ? ' complete' : ''}${isCurrent ? ' current' : ''}${isPrediction ? ' predicted' : ''}`;

// If no cycle mixes logged and predicted days, the one before the first prediction becomes
// current, or the last logged one if nothing is predicted. With predictions alone, none is
// current. The leading "RRM" doesn't start on day 1, so it stays incomplete.
test.each([
  ['an empty map', '', []],
  ['the current cycle ends with predicted days', 'PPRRPPPRRPPrrr', ['4 complete', '5 complete', '5 current']],
  ['today is the last day of the current cycle', 'PPRRPPPRRpprr', ['4 complete', '5 current', '4 predicted']],
  ['there are no predictions', 'PPRRPPPRR', ['4 complete', '5 current']],
  ['the day map begins in the middle of a cycle', 'RRMPPRRPPrr', ['3', '4 complete', '4 current']],
  ['all days are predictions', 'pprrpprr', ['4 predicted', '4 predicted']],
])('buildCycles: %s', (_, drawing, cycles) => {
  expect(buildCycles(createTestCycleDays(drawing)).map(describeCycle)).toEqual(cycles);
});

test('a cycle lists its phases in order, with their lengths', () => {
  expect(buildCycles(createTestCycleDays('PPPRROOMPPr'))[0]).toMatchObject({
    startDate: '20250101',
    endDate: '20250108',
    runs: [
      { phase: 'PERIOD', length: 3 },
      { phase: 'REGULAR', length: 2 },
      { phase: 'OVULATION', length: 2 },
      { phase: 'PMS', length: 1 },
    ],
    periodLength: 3,
    ovulationLength: 2,
    pmsLength: 1,
  });
});

// The fifth day would open the second cycle. As text it fails the strict comparison, and all eight
// days end up in one cycle.
test('a day starts a cycle only if its day is the number 1, not the text "1"', () => {
  const days = createTestCycleDays('PPRRPPRR');
  Object.assign(days['20250105'] ?? {}, { day: '1' });
  expect(buildCycles(days)).toHaveLength(1);
});

// The complete cycles have 4, 6 and 5 days. The logged days also include the two of the current
// cycle: 4 + 6 + 5 + 2 = 17.
test('the statistics count only complete cycles, and ignore notes and empty symptom groups', () => {
  const days = createTestCycleDays('PPRRPPPRRRPPRRRPPrr', {
    1: { mood: [1] },
    2: { note: ['خوب'] },
    3: { mood: [] },
  });
  expect(summarize(buildCycles(days), days)).toEqual({
    cycleCount: 3,
    loggedDayCount: 17,
    symptomDayCount: 1,
    shortestCycle: 4,
    longestCycle: 6,
    lastCycle: 5,
  });
  expect(summarize([])).toMatchObject({
    cycleCount: 0,
    shortestCycle: null,
    longestCycle: null,
    lastCycle: null,
  });
});

// The first two rows are the inclusive limits, and the others lie one day outside them.
test.each([
  [21, 3, false, false],
  [35, 8, false, false],
  [20, 9, true, true],
  [36, 2, true, true],
])(
  'reference status of a %i-day cycle with a %i-day period',
  (cycle, period, unusualCycle, unusualPeriod) => {
    expect(getCycleReferenceStatus(cycle, period)).toEqual({ unusualCycle, unusualPeriod });
  },
);
