import type { CalendarId, DateRange, Month } from '@mirvela/calendar/src/months';
import { getMonthOfDate } from '@mirvela/calendar/src/months';
import { Date } from '@mirvela/date';
import type { ScreenParams } from '@mirvela/navigation';

/** `type` is the calendar that the month belongs to. */
export type MonthWithCalendar = Month & { type: CalendarId };

/** Returns the days that the user can browse: a number of years before and after today, rounded to whole months. */
export function getBrowsableDateRange(calendarId: CalendarId, yearsBeforeAndAfterToday = 1): DateRange {
  const today = Date().calendar(calendarId);
  return [
    today.subtract(yearsBeforeAndAfterToday, 'year').startOf('month'),
    today.add(yearsBeforeAndAfterToday, 'year').endOf('month'),
  ];
}

/** Converts a month to another calendar. A result outside the range becomes the first or last month of the range. */
export function convertMonth(
  targetCalendar: CalendarId,
  month: MonthWithCalendar,
  [firstDay, lastDay]: DateRange,
): Month {
  // A month overlaps two months of the other calendar, so convert a single day: the day of `month` that has the same
  // number as today, for example the 12th. If `month` is too short, `Date` uses its last day.
  const day = Date().calendar(month.type).year(month.year).month(month.monthIndex);
  const dayInRange = day.isBefore(firstDay) ? firstDay : day.isAfter(lastDay) ? lastDay : day;
  return getMonthOfDate(dayInRange, targetCalendar === 'gregory');
}

/**
 * Returns the month that a screen shows first: the one in its parameters, or the current month. Parameters from a URL
 * are strings.
 */
export function getInitialMonth(
  params: ScreenParams<'EditCalendar'> = {},
  yearsBeforeAndAfterToday?: number,
): MonthWithCalendar {
  const calendarId = params.calendarType === 'gregory' ? 'gregory' : 'jalali';
  const today = Date().calendar(calendarId);
  const toInteger = (param: number | string | undefined, defaultValue: number) =>
    param !== undefined && Number.isInteger(Number(param)) ? Number(param) : defaultValue;
  const requestedMonth = {
    year: toInteger(params.initialYear, today.year()),
    monthIndex: toInteger(params.initialMonthIndex, today.month()),
  };
  const range = getBrowsableDateRange(calendarId, yearsBeforeAndAfterToday);
  return { type: calendarId, ...convertMonth(calendarId, { type: calendarId, ...requestedMonth }, range) };
}
