import { Date } from '@mirvela/date';

export type CalendarId = 'jalali' | 'gregory';

/** A month of the Jalali (Persian) or the Gregorian calendar. `monthIndex` 0 is the first month of the year. */
export type Month = { year: number; monthIndex: number };

/** The first and the last day that the user can select. Both days belong to the range. */
export type DateRange = readonly [first: Date, last: Date];

export const getCalendarId = (isGregorian: boolean): CalendarId => (isGregorian ? 'gregory' : 'jalali');

/**
 * Adds a number of months, which can be negative. This calculates without dates: adding a month to the 31st could
 * otherwise end in the month after the next one.
 */
export function addMonths({ year, monthIndex }: Month, monthCount: number): Month {
  const totalMonths = year * 12 + monthIndex + monthCount;
  return { year: Math.floor(totalMonths / 12), monthIndex: ((totalMonths % 12) + 12) % 12 };
}

export const isSameMonth = (month: Month, otherMonth: Month) =>
  month.year === otherMonth.year && month.monthIndex === otherMonth.monthIndex;

export function getMonthOfDate(date: Date, isGregorian: boolean): Month {
  const dateInCalendar = date.calendar(getCalendarId(isGregorian));
  return { year: dateInCalendar.year(), monthIndex: dateInCalendar.month() };
}

/** Creates the date for a day of the month, at midnight. The date uses the same calendar as the month. */
export const createDate = ({ year, monthIndex }: Month, day: number, isGregorian: boolean): Date =>
  Date(`${year}-${monthIndex + 1}-${day}`, { jalali: !isGregorian }).calendar(getCalendarId(isGregorian));

const DEFAULT_RANGE_YEARS = 100;

export const getDefaultRange = (): DateRange => [
  Date().subtract(DEFAULT_RANGE_YEARS, 'year'),
  Date().add(DEFAULT_RANGE_YEARS, 'year'),
];
