import type { DerivedCycle } from '../../model/history';
import { groupIntoRows, spanSeveralYears } from './groupIntoRows';

const cycle = (startDate: string, endDate = startDate) => ({ startDate, endDate }) as DerivedCycle;

test('rows of each year, the newest cycle first', () => {
  const cycles = ['20250122', '20250320', '20250321', '20250424', '20250524'].map((day) => cycle(day));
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

test('a cycle over the new year spans two', () => {
  expect(spanSeveralYears([])).toBe(false);
  expect(spanSeveralYears([cycle('20250310', '20250319')])).toBe(false);
  expect(spanSeveralYears([cycle('20250310', '20250405')])).toBe(true);
});
