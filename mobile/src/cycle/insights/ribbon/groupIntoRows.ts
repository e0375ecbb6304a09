import { Date, DateFormat } from '@mirvela/date';
import type { DerivedCycle } from '../../model/history';

const yearOf = (day: string) => Date(day).toFormat('YYYY');

/** `year` stands on the first row of a year. */
export type RowOfCycles = { cycles: DerivedCycle[]; year?: string };

/** Her cycles in rows, the newest first. Those that began in different years share none. */
export function groupIntoRows(cycles: DerivedCycle[], columns: number): RowOfCycles[] {
  const newestFirst = [...cycles].sort((one, other) => (one.startDate < other.startDate ? 1 : -1));
  const rows: RowOfCycles[] = [];
  // Years are worked out at their edges alone: ten years have 130 cycles.
  let yearBegan = '';
  for (const cycle of newestFirst) {
    const row = rows.at(-1);
    if (!row || cycle.startDate < yearBegan) {
      const day = Date(cycle.startDate).calendar('jalali');
      yearBegan = day.startOf('year').toFormat(DateFormat.API, true);
      rows.push({ cycles: [cycle], year: day.toFormat('YYYY') });
    } else if (row.cycles.length < columns) row.cycles.push(cycle);
    else rows.push({ cycles: [cycle] });
  }
  return rows;
}

/** Whether the days of the cycles lie in more than one year. */
export function spanSeveralYears(cycles: DerivedCycle[]) {
  const days = cycles.flatMap(({ startDate, endDate }) => [startDate, endDate]).sort();
  const [first, last] = [days[0], days.at(-1)];
  return Boolean(first && last) && yearOf(first as string) !== yearOf(last as string);
}
