import { Date } from '@mirvela/date';
import type { DerivedCycle } from '../../model/history';

const yearOf = (day: string) => Date(day).toFormat('YYYY');

export type YearOfCycles = { year: string; rows: DerivedCycle[][] };

/** Her cycles by the year in which they began, in rows, the newest first. */
export function groupByYear(cycles: DerivedCycle[], columns: number): YearOfCycles[] {
  const newestFirst = [...cycles].sort((one, other) => (one.startDate < other.startDate ? 1 : -1));
  const years: YearOfCycles[] = [];
  for (const cycle of newestFirst) {
    const year = yearOf(cycle.startDate);
    if (years.at(-1)?.year !== year) years.push({ year, rows: [] });
    const rows = years.at(-1)?.rows ?? [];
    const row = rows.at(-1);
    if (row && row.length < columns) row.push(cycle);
    else rows.push([cycle]);
  }
  return years;
}

/** Whether the days of the cycles lie in more than one year. */
export const spanYears = (cycles: DerivedCycle[]) =>
  new Set(cycles.flatMap(({ startDate, endDate }) => [yearOf(startDate), yearOf(endDate)])).size > 1;
