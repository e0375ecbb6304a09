import type { ConfigType, PluginFunc } from 'dayjs';
import { getDaysInMonth, toGregorian } from './jalali';

export type Calendar = 'jalali' | 'gregory';

// The private fields and methods of a Day.js date, including those of the calendar plugin `jalaliday`. Day.js publishes
// no types for them. `$d` is the JavaScript date, `$C` the calendar, `$u` is true for UTC. `$y` to `$ms` are the year,
// month, day, weekday, hour, minute, second and millisecond.
type DayjsInternals = {
  $d: globalThis.Date;
  $C: Calendar;
  $u?: boolean;
  $y: number;
  $M: number;
  $D: number;
  $W: number;
  $H: number;
  $m: number;
  $s: number;
  $ms: number;
  $locale(): { weekStart?: number };
  $set(unit: string, value: number): DayjsInternals;
  $utils(): { p(unit?: string): string };
  init(): void;
  InitJalali(): void;
  parse(parseOptions: ParseOptions): void;
  clone(): DayjsInternals;
  local(): DayjsInternals;
  calendar(name: Calendar): DayjsInternals;
  isValid(): boolean;
  isJalali(): boolean;
  get(unit: string): number;
  set(unit: string, value: number): DayjsInternals;
  startOf(unit?: string, start?: boolean): DayjsInternals;
  add(amount: number, unit?: string): DayjsInternals;
  diff(other?: unknown, unit?: string, float?: boolean): number;
  format(pattern?: string): string;
};
type ParseOptions = { date?: unknown; jalali?: boolean; args?: ArrayLike<unknown> };

const DAY_MS = 24 * 60 * 60 * 1000;
const DAYS_PER_UNIT: Record<string, number> = { day: 1, date: 1, week: 7 };
const CALENDAR_UNITS = ['year', 'month', 'week', 'day', 'date'];
const SATURDAY = 6;

const YEAR_MONTH_DAY = /^(\d{4})[-/]?(\d{1,2})[-/]?(\d{1,2})(?!\d)/;
// Dates with a year from 1000 to 1599 are Jalali, except dates with slashes: "1403/01/01" counts as Gregorian.
const JALALI_DATE = /^1[0-5]\d\d-?\d{1,2}-?\d{1,2}(?!\d)/;
const TWO_DIGIT_YEAR_PREFIX = /^00(?=\d\d-)/;

const padToTwoDigits = (value: number) => String(value).padStart(2, '0');

function jalaliToGregorian(text: string) {
  return text.replace(YEAR_MONTH_DAY, (_, year, month, day) => {
    const date = toGregorian(Number(year), Number(month) - 1, Number(day));
    return `${date.year}-${padToTwoDigits(date.month + 1)}-${padToTwoDigits(date.day)}`;
  });
}

function setToMidnight(value: DayjsInternals) {
  if (value.$u) value.$d.setUTCHours(0, 0, 0, 0);
  else value.$d.setHours(0, 0, 0, 0);
}

/**
 * In some time zones, summer time starts at midnight: the clock jumps from 00:00 to 01:00, so that day begins at 01:00.
 * Returns true at the start of such a day.
 */
const isStartOfDayWithoutMidnight = ({ $d, $H, $u }: DayjsInternals) =>
  !$u && $H > 0 && $d.getTime() === new globalThis.Date($d).setHours(0, 0, 0, 0);

/**
 * Converts the local time to milliseconds without summer time. Days would otherwise last 23 or 25 hours twice a year.
 */
function toLocalTimeMs(value: DayjsInternals) {
  const date = new globalThis.Date(0);
  date.setUTCFullYear(value.$y, value.$M, value.$D);
  return date.setUTCHours(isStartOfDayWithoutMidnight(value) ? 0 : value.$H, value.$m, value.$s, value.$ms);
}

/** Changes the year, month or day and keeps the local time. If the new month is too short, uses its last day. */
function setCalendarUnit(value: DayjsInternals, unit: string, newValue: number) {
  const isJalali = value.$C === 'jalali';
  let [year, month, day] = [value.get('year'), value.get('month'), value.get('date')];
  if (unit === 'date') day = newValue;
  else if (unit === 'day') day += newValue - value.$W;
  else {
    if (unit === 'year') year = newValue;
    else month = newValue;
    year += Math.floor(month / 12);
    month -= Math.floor(month / 12) * 12;
    day = Math.min(day, getDaysInMonth(year, month, !isJalali));
  }
  const date = isJalali ? toGregorian(year, month, day) : { year, month, day };
  if (value.$u) value.$d.setUTCFullYear(date.year, date.month, date.day);
  else value.$d.setFullYear(date.year, date.month, date.day);
}

/**
 * Makes Day.js parse Jalali dates. Adding and comparing days, months and years follows the calendar of the date, and
 * clock changes for summer time don't affect the result.
 */
export const calendarPlugin: PluginFunc = (_options, { prototype }, dayjs) => {
  const dayjsPrototype = prototype as unknown as DayjsInternals;
  const {
    init: originalInit,
    parse: originalParse,
    $set: originalSet,
    add: originalAdd,
    diff: originalDiff,
    startOf: originalStartOf,
    format: originalFormat,
  } = dayjsPrototype;
  const normalizeUnit = dayjsPrototype.$utils().p;

  // For dates in UTC, `jalaliday` doesn't calculate the Jalali year, month and day, so do it here.
  dayjsPrototype.init = function () {
    originalInit.call(this);
    if (this.$u && this.$C === 'jalali') this.InitJalali();
  };

  dayjsPrototype.parse = function (parseOptions) {
    const { date, args } = parseOptions;
    if (typeof date !== 'string' || typeof args?.[1] === 'string')
      return originalParse.call(this, parseOptions);
    const isJalali = parseOptions.jalali || JALALI_DATE.test(date);
    const text = isJalali ? jalaliToGregorian(date) : date;
    // JavaScript reads the years 0 to 99 as 1900 to 1999. Parse them as 2000 to 2099 and subtract 2000 years.
    const isYearBelow100 = TWO_DIGIT_YEAR_PREFIX.test(text);
    originalParse.call(this, {
      ...parseOptions,
      jalali: false,
      date: text.replace(TWO_DIGIT_YEAR_PREFIX, '20'),
    });
    if (!isYearBelow100) return;
    this.$d.setFullYear(this.$d.getFullYear() - 2000);
    this.init();
  };

  dayjsPrototype.$set = function (unitName, newValue) {
    const unit = normalizeUnit(unitName);
    if (!CALENDAR_UNITS.includes(unit)) return originalSet.call(this, unit, newValue);
    const wasStartOfDay = isStartOfDayWithoutMidnight(this);
    setCalendarUnit(this, unit, newValue);
    if (wasStartOfDay) setToMidnight(this);
    this.init();
    return this;
  };

  dayjsPrototype.add = function (amount, unitName) {
    const unit = normalizeUnit(unitName);
    if (unit in DAYS_PER_UNIT)
      return this.set('date', this.get('date') + Math.round(amount * DAYS_PER_UNIT[unit]));
    if (unit === 'month' || unit === 'year') return this.set(unit, this.get(unit) + amount);
    return originalAdd.call(this, amount, unitName);
  };

  dayjsPrototype.startOf = function (unitName, start = true) {
    const unit = normalizeUnit(unitName);
    if (!CALENDAR_UNITS.includes(unit)) return originalStartOf.call(this, unitName, start);
    let periodStart = this.clone();
    if (unit === 'year') periodStart = periodStart.set('month', 0);
    if (unit === 'year' || unit === 'month') periodStart = periodStart.set('date', 1);
    if (unit === 'week') {
      const weekStart = this.$C === 'jalali' ? SATURDAY : (this.$locale().weekStart ?? 0);
      periodStart = periodStart.add(-((this.$W - weekStart + 7) % 7), 'day');
    }
    setToMidnight(periodStart);
    periodStart.init();
    return start ? periodStart : periodStart.add(1, unit === 'date' ? 'day' : unit).add(-1, 'millisecond');
  };

  dayjsPrototype.diff = function (input, unitName, float = false) {
    const unit = normalizeUnit(unitName);
    if (!CALENDAR_UNITS.includes(unit)) return originalDiff.call(this, input, unitName, float);
    let [value, other] = [this as DayjsInternals, dayjs(input as ConfigType) as unknown as DayjsInternals];
    if (!value.$u !== !other.$u) [value, other] = [value.local(), other.local()];
    if (!(unit in DAYS_PER_UNIT))
      return originalDiff.call(value.calendar(this.$C), other.calendar(this.$C), unitName, float);
    const result = (toLocalTimeMs(value) - toLocalTimeMs(other)) / DAY_MS / DAYS_PER_UNIT[unit];
    // `Math.trunc` can return -0. Adding 0 turns it into 0.
    return float ? result : Math.trunc(result) + 0;
  };

  // Faster than the original method, which converts the date to a string. Day.js calls it several times for each date
  // that it formats.
  dayjsPrototype.isValid = function () {
    return !Number.isNaN(this.$d.getTime());
  };

  dayjsPrototype.format = function (pattern) {
    return this.isValid() ? originalFormat.call(this, pattern) : '';
  };

  dayjsPrototype.isJalali = function () {
    return this.$C === 'jalali' || (this.$y >= 1000 && this.$y < 1600);
  };
};
