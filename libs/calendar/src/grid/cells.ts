import { type Date, MONTH_DAYS_COUNT } from '@mirvela/date';
import { addMonths, createDate, type Month } from '../months';

/** The month to which a day belongs: the month of the grid, the previous one or the next one. */
export type MonthOfDay = 'current' | 'prev-adjacent' | 'next-adjacent';

/** A day of the grid, or `null` for an empty cell. */
export type MonthCell = { date: Date; dayPlace: MonthOfDay } | null;

/**
 * What the grid shows beside the days of its month. "spacer": empty cells before the first day. "adjacent": days of the
 * previous and the next month.
 */
export type AdjacentDaysMode = 'spacer' | 'adjacent';

export function getMonthDates(month: Month, isGregorian: boolean, firstDay = 1, lastDay?: number): Date[] {
  const lastDayNumber = lastDay ?? MONTH_DAYS_COUNT(month.year, month.monthIndex, isGregorian);
  return Array.from({ length: lastDayNumber - firstDay + 1 }, (_, index) =>
    createDate(month, firstDay + index, isGregorian),
  );
}

/** Returns the day's index in its week. 0 is Saturday in the Jalali calendar and Sunday in the Gregorian calendar. */
export const getWeekDayIndex = (date: Date, isGregorian: boolean) =>
  isGregorian ? date.day() : (date.day() + 1) % 7;

type AdjacentDayOptions = { fillMode: AdjacentDaysMode; isFirstMonth: boolean; isLastMonth: boolean };

/**
 * Creates the cells of a month's grid. In the first and the last month of the allowed range, the cells outside the
 * range stay empty, because the user can't select those days.
 */
export function createCells(
  month: Month,
  days: Date[],
  startIndex: number,
  isGregorian: boolean,
  { fillMode, isFirstMonth, isLastMonth }: AdjacentDayOptions,
): MonthCell[] {
  const createDayCells = (dates: Date[], dayPlace: MonthOfDay): MonthCell[] =>
    dates.map((date) => ({ date, dayPlace }));
  const createBlankCells = (cellCount: number): MonthCell[] => Array.from({ length: cellCount }, () => null);
  const currentMonthCells = createDayCells(days, 'current');
  if (fillMode === 'spacer') return [...createBlankCells(startIndex), ...currentMonthCells];

  const trailingCount = (7 - ((startIndex + days.length) % 7)) % 7;
  const previousMonth = addMonths(month, -1);
  const previousMonthLength = MONTH_DAYS_COUNT(previousMonth.year, previousMonth.monthIndex, isGregorian);
  return [
    ...(isFirstMonth
      ? createBlankCells(startIndex)
      : createDayCells(
          getMonthDates(previousMonth, isGregorian, previousMonthLength - startIndex + 1),
          'prev-adjacent',
        )),
    ...currentMonthCells,
    ...(isLastMonth
      ? createBlankCells(trailingCount)
      : createDayCells(getMonthDates(addMonths(month, 1), isGregorian, 1, trailingCount), 'next-adjacent')),
  ];
}

export const splitIntoWeeks = (cells: MonthCell[]): MonthCell[][] =>
  Array.from({ length: Math.ceil(cells.length / 7) }, (_, week) => cells.slice(week * 7, week * 7 + 7));
