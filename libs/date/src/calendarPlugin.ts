import type { ConfigType, PluginFunc } from 'dayjs';
import { MONTH_DAYS_COUNT, toGregorian } from './jalali';

export type Calendar = 'jalali' | 'gregory';

// What the date library and its calendar plugin keep in a value.
type Value = {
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
  $set(unit: string, value: number): Value;
  $utils(): { p(unit?: string): string };
  init(): void;
  InitJalali(): void;
  parse(reading: Reading): void;
  clone(): Value;
  local(): Value;
  calendar(name: Calendar): Value;
  isValid(): boolean;
  isJalali(): boolean;
  get(unit: string): number;
  set(unit: string, value: number): Value;
  startOf(unit?: string, start?: boolean): Value;
  add(amount: number, unit?: string): Value;
  diff(other?: unknown, unit?: string, float?: boolean): number;
  format(pattern?: string): string;
};
type Reading = { date?: unknown; jalali?: boolean; args?: ArrayLike<unknown> };

const DAY = 24 * 60 * 60 * 1000;
const DAYS: Record<string, number> = { day: 1, date: 1, week: 7 };
const CALENDAR_UNITS = ['year', 'month', 'week', 'day', 'date'];
const SATURDAY = 6;

const YEAR_MONTH_DAY = /^(\d{4})[-/]?(\d{1,2})[-/]?(\d{1,2})(?!\d)/;
// With slashes a year below 1600 stays Gregorian.
const BARE_JALALI = /^1[0-5]\d\d-?\d{1,2}-?\d{1,2}(?!\d)/;
const FIRST_CENTURY = /^00(?=\d\d-)/;

const twoDigits = (number: number) => String(number).padStart(2, '0');

function jalaliToGregorian(text: string) {
  return text.replace(YEAR_MONTH_DAY, (_, year, month, day) => {
    const date = toGregorian(Number(year), Number(month) - 1, Number(day));
    return `${date.year}-${twoDigits(date.month + 1)}-${twoDigits(date.day)}`;
  });
}

function toMidnight(value: Value) {
  if (value.$u) value.$d.setUTCHours(0, 0, 0, 0);
  else value.$d.setHours(0, 0, 0, 0);
}

/** Where clocks jump at midnight, a day begins at 01:00. */
const beginsLate = ({ $d, $H, $u }: Value) =>
  !$u && $H > 0 && $d.getTime() === new globalThis.Date($d).setHours(0, 0, 0, 0);

/** The time on the value's clock, as if no clock were ever changed. */
function clockTime(value: Value) {
  const date = new globalThis.Date(0);
  date.setUTCFullYear(value.$y, value.$M, value.$D);
  return date.setUTCHours(beginsLate(value) ? 0 : value.$H, value.$m, value.$s, value.$ms);
}

/** Moves to a year, month or day at the same clock time. In a month too short for it the day is the last one. */
function move(value: Value, unit: string, number: number) {
  const jalali = value.$C === 'jalali';
  let [year, month, day] = [value.get('year'), value.get('month'), value.get('date')];
  if (unit === 'date') day = number;
  else if (unit === 'day') day += number - value.$W;
  else {
    if (unit === 'year') year = number;
    else month = number;
    year += Math.floor(month / 12);
    month -= Math.floor(month / 12) * 12;
    day = Math.min(day, MONTH_DAYS_COUNT(year, month, !jalali));
  }
  const date = jalali ? toGregorian(year, month, day) : { year, month, day };
  if (value.$u) value.$d.setUTCFullYear(date.year, date.month, date.day);
  else value.$d.setFullYear(date.year, date.month, date.day);
}

/** Reads Jalali texts, and counts in whole days and months of a value's own calendar, whatever the clocks do. */
export const calendarPlugin: PluginFunc = (_options, { prototype }, dayjs) => {
  const proto = prototype as unknown as Value;
  const { init, parse, $set, add, diff, startOf, format } = proto;
  const unitOf = proto.$utils().p;

  // The calendar plugin forgets the Jalali day of a value in UTC.
  proto.init = function () {
    init.call(this);
    if (this.$u && this.$C === 'jalali') this.InitJalali();
  };

  proto.parse = function (reading) {
    const { date, args } = reading;
    if (typeof date !== 'string' || typeof args?.[1] === 'string') return parse.call(this, reading);
    const jalali = reading.jalali || BARE_JALALI.test(date);
    const text = jalali ? jalaliToGregorian(date) : date;
    // The platform takes the years 0 to 99 for the last century's.
    const early = FIRST_CENTURY.test(text);
    parse.call(this, { ...reading, jalali: false, date: text.replace(FIRST_CENTURY, '20') });
    if (!early) return;
    this.$d.setFullYear(this.$d.getFullYear() - 2000);
    this.init();
  };

  proto.$set = function (name, number) {
    const unit = unitOf(name);
    if (!CALENDAR_UNITS.includes(unit)) return $set.call(this, unit, number);
    const late = beginsLate(this);
    move(this, unit, number);
    if (late) toMidnight(this);
    this.init();
    return this;
  };

  proto.add = function (amount, name) {
    const unit = unitOf(name);
    if (unit in DAYS) return this.set('date', this.get('date') + Math.round(amount * DAYS[unit]));
    if (unit === 'month' || unit === 'year') return this.set(unit, this.get(unit) + amount);
    return add.call(this, amount, name);
  };

  proto.startOf = function (name, start = true) {
    const unit = unitOf(name);
    if (!CALENDAR_UNITS.includes(unit)) return startOf.call(this, name, start);
    let first = this.clone();
    if (unit === 'year') first = first.set('month', 0);
    if (unit === 'year' || unit === 'month') first = first.set('date', 1);
    if (unit === 'week') {
      const weekStart = this.$C === 'jalali' ? SATURDAY : (this.$locale().weekStart ?? 0);
      first = first.add(-((this.$W - weekStart + 7) % 7), 'day');
    }
    toMidnight(first);
    first.init();
    return start ? first : first.add(1, unit === 'date' ? 'day' : unit).add(-1, 'millisecond');
  };

  proto.diff = function (input, name, float = false) {
    const unit = unitOf(name);
    if (!CALENDAR_UNITS.includes(unit)) return diff.call(this, input, name, float);
    let [value, other] = [this as Value, dayjs(input as ConfigType) as unknown as Value];
    if (!value.$u !== !other.$u) [value, other] = [value.local(), other.local()];
    if (!(unit in DAYS)) return diff.call(value.calendar(this.$C), other.calendar(this.$C), name, float);
    const result = (clockTime(value) - clockTime(other)) / DAY / DAYS[unit];
    // Adding 0 takes the sign off a zero and leaves what is no number.
    return float ? result : Math.trunc(result) + 0;
  };

  // The library writes the whole date out to see whether it is one, for each part of each pattern.
  proto.isValid = function () {
    return !Number.isNaN(this.$d.getTime());
  };

  proto.format = function (pattern) {
    return this.isValid() ? format.call(this, pattern) : '';
  };

  proto.isJalali = function () {
    return this.$C === 'jalali' || (this.$y >= 1000 && this.$y < 1600);
  };
};
