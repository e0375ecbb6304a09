import dayjs, { type ConfigType, type Dayjs, type ManipulateType, type OpUnitType } from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import utc from 'dayjs/plugin/utc';
import jalaliday from 'jalaliday/dayjs';
import { calendarPlugin } from './calendarPlugin';
import { DateLocale } from './formats';
import { helpersPlugin, localeToCalendar } from './helpersPlugin';

for (const plugin of [jalaliday, utc, customParseFormat, calendarPlugin, helpersPlugin]) dayjs.extend(plugin);

type RangeOptions = {
  from?: ConfigType;
  length?: number;
  unit?: ManipulateType;
  locale?: DateLocale;
  /**
   * `start`: `length` dates, beginning with `from`. `end`: the same dates in reverse order. `middle`: `from`, with
   * `length` dates before it and `length` dates after it. Any other mode returns no dates.
   */
  mode?: 'start' | 'middle' | 'end';
};

function generateRange({
  from,
  length = 12,
  unit = 'month',
  locale = DateLocale.FA,
  mode = 'middle',
}: RangeOptions = {}): Dayjs[] {
  const referenceDate = dayjs(from).calendar(localeToCalendar(locale)).locale(locale).startOf(unit);
  const rangeLength = { start: length, middle: 2 * length + 1, end: length }[mode];
  const steps = Array.from({ length: rangeLength }, (_, step) => step);
  const startOffset = mode === 'middle' ? -length : 0;
  const range = steps.map((step) => referenceDate.add(startOffset + step, unit));
  return mode === 'end' ? range.reverse() : range;
}

/**
 * A date and time, shown in the Jalali or the Gregorian calendar. It is immutable: all methods return a new date.
 * JavaScript's own type is `globalThis.Date`.
 */
export type Date = Dayjs;

/**
 * Creates a date. This replaces JavaScript's own `Date`, which our code calls `globalThis.Date`. `undefined` means the
 * current time, `null` creates an invalid date. Strings with a year from 1000 to 1599 are Jalali dates.
 */
export const Date = Object.assign(
  (value?: ConfigType, options?: { jalali?: boolean }): Dayjs => dayjs(value, options),
  {
    /**
     * Parses and formats in UTC. Use it for plain times such as "08:30", which the user's time zone must not change.
     */
    utc: (value?: ConfigType, pattern?: string): Dayjs => dayjs.utc(value, pattern),
    isSame: (date: ConfigType, otherDate: ConfigType, unit?: OpUnitType) =>
      dayjs(date).isSame(otherDate, unit),
    localeToCalendar,
    generateRange,
  },
);
