import { type Date, MONTH_DAYS_COUNT } from '@mirvela/date';
import { addMonths, dayOf, type Month } from '../months';

export type DayPlace = 'current' | 'prev-adjacent' | 'next-adjacent';

/** A day of the grid, or a blank. */
export type Cell = { date: Date; dayPlace: DayPlace } | null;

/** What surrounds the month's own days: nothing, or the neighbours' up to whole weeks. */
export type FillMode = 'spacer' | 'adjacent';

export function daysOf(month: Month, isGregorian: boolean, from = 1, to?: number): Date[] {
  const last = to ?? MONTH_DAYS_COUNT(month.year, month.monthIndex, isGregorian);
  return Array.from({ length: last - from + 1 }, (_, index) => dayOf(month, from + index, isGregorian));
}

/** The place of a day in its week, which begins on Saturday or, in the Gregorian calendar, on Sunday. */
export const getWeekDayIndex = (date: Date, isGregorian: boolean) =>
  isGregorian ? date.day() : (date.day() + 1) % 7;

type Filling = { fillMode: FillMode; isFirst: boolean; isLast: boolean };

/** The month's days with what surrounds them. The range's first and last month have no neighbours. */
export function cellsOf(
  month: Month,
  days: Date[],
  startIndex: number,
  isGregorian: boolean,
  { fillMode, isFirst, isLast }: Filling,
): Cell[] {
  const placed = (dates: Date[], dayPlace: DayPlace): Cell[] => dates.map((date) => ({ date, dayPlace }));
  const blanks = (count: number): Cell[] => Array.from({ length: count }, () => null);
  const own = placed(days, 'current');
  if (fillMode === 'spacer') return [...blanks(startIndex), ...own];

  const after = (7 - ((startIndex + days.length) % 7)) % 7;
  const previous = addMonths(month, -1);
  const lastBefore = MONTH_DAYS_COUNT(previous.year, previous.monthIndex, isGregorian);
  return [
    ...(isFirst
      ? blanks(startIndex)
      : placed(daysOf(previous, isGregorian, lastBefore - startIndex + 1), 'prev-adjacent')),
    ...own,
    ...(isLast ? blanks(after) : placed(daysOf(addMonths(month, 1), isGregorian, 1, after), 'next-adjacent')),
  ];
}

export const weeksOf = (cells: Cell[]): Cell[][] =>
  Array.from({ length: Math.ceil(cells.length / 7) }, (_, week) => cells.slice(week * 7, week * 7 + 7));
