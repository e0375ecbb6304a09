import { Date } from '@mirvela/date';

export type CalendarId = 'jalali' | 'gregory';

/** A month of one calendar, counted from 0. */
export type Month = { year: number; monthIndex: number };

/** The first and the last day that can be reached. */
export type DateRange = readonly [first: Date, last: Date];

export const calendarOf = (isGregorian: boolean): CalendarId => (isGregorian ? 'gregory' : 'jalali');

/** A month so many months on, counted by number: no day of a long month can slip into the one after. */
export function addMonths({ year, monthIndex }: Month, by: number): Month {
  const months = year * 12 + monthIndex + by;
  return { year: Math.floor(months / 12), monthIndex: ((months % 12) + 12) % 12 };
}

export const isSameMonth = (one: Month, other: Month) =>
  one.year === other.year && one.monthIndex === other.monthIndex;

export function monthOf(date: Date, isGregorian: boolean): Month {
  const seen = date.calendar(calendarOf(isGregorian));
  return { year: seen.year(), monthIndex: seen.month() };
}

/** A day of the month at midnight, seen in the month's calendar. */
export const dayOf = ({ year, monthIndex }: Month, day: number, isGregorian: boolean): Date =>
  Date(`${year}-${monthIndex + 1}-${day}`, { jalali: !isGregorian }).calendar(calendarOf(isGregorian));

const FAR = 100;

/** What can be reached where no one said how far. */
export const getDefaultRange = (): DateRange => [Date().subtract(FAR, 'year'), Date().add(FAR, 'year')];
