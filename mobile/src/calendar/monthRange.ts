import type { CalendarId, DateRange, Month } from '@mirvela/calendar/src/months';
import { getMonthOfDate } from '@mirvela/calendar/src/months';
import { Date } from '@mirvela/date';
import type { ScreenParams } from '@mirvela/navigation';

export type ShownMonth = Month & { type: CalendarId };

/** How many years one can go back and ahead, in whole months of a calendar. */
export function monthRange(type: CalendarId, years = 1): DateRange {
  const today = Date().calendar(type);
  return [today.subtract(years, 'year').startOf('month'), today.add(years, 'year').endOf('month')];
}

/** The month of a calendar that shows the same time as another month, as near as its range allows. */
export function convertMonth(type: CalendarId, shown: ShownMonth, [first, last]: DateRange): Month {
  // In a month that is too short for today's day, it is the last one.
  const day = Date().calendar(shown.type).year(shown.year).month(shown.monthIndex);
  const within = day.isBefore(first) ? first : day.isAfter(last) ? last : day;
  return getMonthOfDate(within, type === 'gregory');
}

/** The month that a screen is opened on, today's unless it is told. Out of an address the parameters are texts. */
export function getInitialMonth(params: ScreenParams<'EditCalendar'> = {}, years?: number): ShownMonth {
  const type = params.calendarType === 'gregory' ? 'gregory' : 'jalali';
  const today = Date().calendar(type);
  const numberOr = (param: number | string | undefined, otherwise: number) =>
    param !== undefined && Number.isInteger(Number(param)) ? Number(param) : otherwise;
  const month = {
    year: numberOr(params.initialYear, today.year()),
    monthIndex: numberOr(params.initialMonthIndex, today.month()),
  };
  return { type, ...convertMonth(type, { type, ...month }, monthRange(type, years)) };
}
