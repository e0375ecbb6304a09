import dayjs, { type ConfigType, type Dayjs, type ManipulateType, type OpUnitType } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import utc from 'dayjs/plugin/utc';
import jalaliday from 'jalaliday/dayjs';
import { calendarPlugin } from './calendarPlugin';
import { DateLocale } from './formats';
import { helpersPlugin, localeToCalendar } from './helpersPlugin';

for (const plugin of [jalaliday, utc, customParseFormat, calendarPlugin, helpersPlugin]) dayjs.extend(plugin);

type Range = {
  from?: ConfigType;
  length?: number;
  unit?: ManipulateType;
  locale?: DateLocale;
  mode?: 'start' | 'middle' | 'end';
};

function generateRange({
  from,
  length = 12,
  unit = 'month',
  locale = DateLocale.FA,
  mode = 'middle',
}: Range = {}): Dayjs[] {
  const anchor = dayjs(from).calendar(localeToCalendar(locale)).locale(locale).startOf(unit);
  const steps = Array.from({ length: mode === 'middle' ? 2 * length + 1 : length }, (_, step) => step);
  const first = mode === 'middle' ? -length : 0;
  const range = steps.map((step) => anchor.add(first + step, unit));
  return mode === 'end' ? range.reverse() : range;
}

/** A moment, seen on one calendar. It never changes: every operation gives a new one. */
export type Date = Dayjs;

/** Makes every date of the app. Nothing is now, null is an invalid date, and a text may be Jalali. */
export const Date = Object.assign(
  (value?: ConfigType, options?: { jalali?: boolean }): Dayjs => dayjs(value, options),
  {
    /** Reads a text in UTC and keeps it there, so that a clock time comes out as it went in. */
    utc: (value?: ConfigType, pattern?: string): Dayjs => dayjs.utc(value, pattern),
    isSame: (one: ConfigType, other: ConfigType, unit?: OpUnitType) => dayjs(one).isSame(other, unit),
    localeToCalendar,
    generateRange,
  },
);
