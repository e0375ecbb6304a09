// The whole package also follows the device, which Node hasn't.
import { Date } from '@mirvela/date/src/date';
import { DateFormat } from '@mirvela/date/src/formats';

const DAY = 24 * 60 * 60 * 1000;

/** Days as whole numbers, so that no clock can be in the way of counting them. */
export const toDayNumber = (day: string) => globalThis.Date.parse(day) / DAY;

export const fromDayNumber = (number: number) => new globalThis.Date(number * DAY).toISOString().slice(0, 10);

/** A real day, written "2025-12-22". */
export const isDateString = (text: unknown): text is string =>
  typeof text === 'string' &&
  /^\d{4}-\d\d-\d\d$/.test(text) &&
  !Number.isNaN(toDayNumber(text)) &&
  fromDayNumber(toDayNumber(text)) === text;

const tehran = new Intl.DateTimeFormat('sv-SE', { timeZone: 'Asia/Tehran' });

/** The day it is in Tehran, in whatever zone the gateway runs. */
export const getTehranDate = (time: number) => tehran.format(time);

/** The last day of the month some years ahead, on the calendar on which that month ends later. */
export function lastDayOfMonth(day: string, yearsAhead: number) {
  const ends = (['jalali', 'gregory'] as const).map((calendar) =>
    Date(day).calendar(calendar).add(yearsAhead, 'year').endOf('month').toFormat(DateFormat.Standard, true),
  );
  return ends.sort().at(-1) as string;
}
