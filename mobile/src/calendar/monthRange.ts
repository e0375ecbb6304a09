import type { CalendarId, DateRange, Month } from '@mirvela/calendar/src/months';
import { getMonthOfDate } from '@mirvela/calendar/src/months';
import { Date } from '@mirvela/date';
import type { ScreenParams } from '@mirvela/navigation';

export type CalendarMonth = Month & { type: CalendarId };

/** Returns the days that the user can browse: a number of years before and after today, rounded to whole months. */
export function getMonthRange(type: CalendarId, rangeYears = 1): DateRange {
  const today = Date().calendar(type);
  return [today.subtract(rangeYears, 'year').startOf('month'), today.add(rangeYears, 'year').endOf('month')];
}

/** Converts a month to another calendar. A result outside the range becomes the first or last month of the range. */
export function convertMonth(type: CalendarId, month: CalendarMonth, [firstDay, lastDay]: DateRange): Month {
  // A month overlaps two months of the other calendar. To choose one of them, convert the day of `month` that has the
  // same number as today. If `month` is too short for that day, `Date` uses its last day.
  const day = Date().calendar(month.type).year(month.year).month(month.monthIndex);
  const dayInRange = day.isBefore(firstDay) ? firstDay : day.isAfter(lastDay) ? lastDay : day;
  return getMonthOfDate(dayInRange, type === 'gregory');
}

/**
 * Returns the month that a screen shows first: the one in its parameters, or the current month. Parameters from a URL
 * are strings.
 */
export function getInitialMonth(
  params: ScreenParams<'EditCalendar'> = {},
  rangeYears?: number,
): CalendarMonth {
  const type = params.calendarType === 'gregory' ? 'gregory' : 'jalali';
  const today = Date().calendar(type);
  const toInteger = (param: number | string | undefined, defaultValue: number) =>
    param !== undefined && Number.isInteger(Number(param)) ? Number(param) : defaultValue;
  const requestedMonth = {
    year: toInteger(params.initialYear, today.year()),
    monthIndex: toInteger(params.initialMonthIndex, today.month()),
  };
  return { type, ...convertMonth(type, { type, ...requestedMonth }, getMonthRange(type, rangeYears)) };
}
