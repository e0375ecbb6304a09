/*
 * Checks how cycles are split into rows and when they span several years of the Persian calendar.
 */
import type { DerivedCycle } from '../../model/history';
import { areInSeveralYears, groupIntoRows } from './groupIntoRows';

const createCycle = (startDate: string, endDate = startDate) => ({ startDate, endDate }) as DerivedCycle;

test('each year begins with a new row, and the newest cycle comes first', () => {
  // The year 1404 begins on 21 March 2025, so three of these cycles belong to it. With two columns
  // they need two rows, and only the first of these carries the year.
  const cycles = ['20250122', '20250320', '20250321', '20250424', '20250524'].map((day) => createCycle(day));
  const rows = groupIntoRows(cycles, 2).map((row) => [
    row.year,
    ...row.cycles.map(({ startDate }) => startDate),
  ]);
  expect(rows).toEqual([
    ['1404', '20250524', '20250424'],
    [undefined, '20250321'],
    ['1403', '20250320', '20250122'],
  ]);
});

test('a cycle that begins before the new year and ends after it spans two years', () => {
  expect(areInSeveralYears([])).toBe(false);
  expect(areInSeveralYears([createCycle('20250310', '20250319')])).toBe(false);
  expect(areInSeveralYears([createCycle('20250310', '20250405')])).toBe(true);
});
