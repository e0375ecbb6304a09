/*
 * Checks when a report decides the status and when the app's own limits do.
 */
import type { ReportCycle } from '@mirvela/data/src/cycle/analysis';
import { getUnusualLengths } from './getUnusualLengths';

const usualCycle = { cycleLength: 28, periodLength: 5, unusualCycle: false, unusualPeriod: false };
const reports: ReportCycle[] = [
  { cycleLength: 99, periodLength: 9 },
  { ...usualCycle, start: '2025-10-18T00:00:00', unusualPeriod: true },
  { ...usualCycle, start: '2025-11-15T00:00:00' },
  { start: '2025-09-01T00:00:00', cycleLength: 40, periodLength: 5, unusualCycle: false },
];

// Two reports share the lengths 28 and 5, so the first case passes only if the start date is
// matched before the lengths. The report for 20250901 lacks `unusualPeriod`, so its `unusualCycle`
// is ignored too.
test.each([
  ['20251115', 28, 5, false, false],
  ['20251018', 28, 5, false, true],
  ['20250901', 40, 5, true, false],
  ['20250101', 20, 9, true, true],
])(
  'status of the cycle from %s with %i days and a period of %i days',
  (startDate, dayCount, periodLength, unusualCycle, unusualPeriod) =>
    expect(getUnusualLengths({ startDate, dayCount, periodLength }, reports)).toEqual({
      unusualCycle,
      unusualPeriod,
    }),
);
