// Don't import the package's index: it also loads code for the device, which doesn't run in Node.
import { Date as CalendarDate } from '@mirvela/date/src/date';
import { DateFormat } from '@mirvela/date/src/formats';

const DAY_MS = 24 * 60 * 60 * 1000;

/** Converts "2025-12-22" into the number of days since 1970. Whole days can be added without time zone errors. */
export const toDayNumber = (day: string) => Date.parse(day) / DAY_MS;

export const dayNumberToDateString = (dayNumber: number) =>
  new Date(dayNumber * DAY_MS).toISOString().slice(0, 10);

/** Whether a value is an existing date in the format "2025-12-22". "2025-02-30" isn't one. */
export const isDateString = (text: unknown): text is string =>
  typeof text === 'string' &&
  /^\d{4}-\d\d-\d\d$/.test(text) &&
  !Number.isNaN(toDayNumber(text)) &&
  dayNumberToDateString(toDayNumber(text)) === text;

const tehranDateFormat = new Intl.DateTimeFormat('sv-SE', { timeZone: 'Asia/Tehran' });

/** The date in Tehran at the given timestamp. It doesn't depend on the time zone in which the gateway runs. */
export const getTehranDate = (timestamp: number) => tehranDateFormat.format(timestamp);

/**
 * Returns the last day of the month that is `yearsAhead` years after the given day. Jalali and Gregorian months end on
 * different days. The later one is returned, so that the last month is complete in both calendars.
 */
export function getMonthEndAfterYears(day: string, yearsAhead: number) {
  const monthEnds = (['jalali', 'gregory'] as const).map((calendar) =>
    CalendarDate(day)
      .calendar(calendar)
      .add(yearsAhead, 'year')
      .endOf('month')
      .toFormat(DateFormat.Standard, true),
  );
  return monthEnds.sort().at(-1) as string;
}
