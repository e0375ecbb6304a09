import { Date, DateFormat } from '@mirvela/date';
import type { DerivedCycle } from '../../model/history';

const getYear = (day: string) => Date(day).toFormat('YYYY');

/** Only the first row of each year has a `year`, which is its heading. */
export type CycleGridRow = { cycles: DerivedCycle[]; year?: string };

/** Groups the cycles into rows, the newest first. Each year begins with a new row. */
export function groupIntoRows(cycles: DerivedCycle[], columnCount: number): CycleGridRow[] {
  const newestFirst = [...cycles].sort((a, b) => (a.startDate < b.startDate ? 1 : -1));
  const rows: CycleGridRow[] = [];
  // Compare the dates as texts. Calculating the Jalali year of each cycle would be slow for a history of many years.
  let startOfRowYear = '';
  for (const cycle of newestFirst) {
    const lastRow = rows.at(-1);
    if (!lastRow || cycle.startDate < startOfRowYear) {
      const firstDay = Date(cycle.startDate).calendar('jalali');
      startOfRowYear = firstDay.startOf('year').toFormat(DateFormat.API, true);
      rows.push({ cycles: [cycle], year: firstDay.toFormat('YYYY') });
    } else if (lastRow.cycles.length < columnCount) lastRow.cycles.push(cycle);
    else rows.push({ cycles: [cycle] });
  }
  return rows;
}

/** Returns true also for a single cycle that starts in one year and ends in the next. */
export function areInSeveralYears(cycles: DerivedCycle[]) {
  const dates = cycles.flatMap(({ startDate, endDate }) => [startDate, endDate]).sort();
  const [firstDate, lastDate] = [dates[0], dates.at(-1)];
  return Boolean(firstDate && lastDate) && getYear(firstDate as string) !== getYear(lastDate as string);
}
