import i18n, { Namespace } from '@mirvela/i18n';
import type { ConfigType, Dayjs, OpUnitType, PluginFunc, QUnitType } from 'dayjs';
import type { Calendar } from './calendarPlugin';
import { DateFormat, DateLocale } from './formats';

declare module 'dayjs' {
  interface Dayjs {
    /** Formats a Jalali date in Persian or, if `gregorian` is true, a Gregorian date in English. */
    toFormat(pattern?: string, gregorian?: boolean): string;
    /** True if the date uses the Jalali calendar. Years from 1000 to 1599 always count as Jalali. */
    isJalali(): boolean;
    /** Returns "3 minutes ago", or for older dates the time (today), the weekday (last 7 days) or the month. */
    getTimeAgo(): string;
    monthName(locale: DateLocale, calendar?: Calendar): string;
    isToday(): boolean;
    /**
     * If `inclusive` is true (the default), returns the distance in days plus 1: today is 1, yesterday is 2. If it is
     * false, returns the days until the date: tomorrow is 1, yesterday is -1.
     */
    diffFromNow(unit?: QUnitType | OpUnitType, inclusive?: boolean): number;
    isSameOrAfter(other?: ConfigType, unit?: OpUnitType): boolean;
    isSameOrBefore(other?: ConfigType, unit?: OpUnitType): boolean;
  }
}

const HOURS_IN_WEEK = 7 * 24;

export const localeToCalendar = (locale?: string): Calendar =>
  locale === DateLocale.FA ? 'jalali' : 'gregory';

function formatTimeAgo(date: Dayjs, now: Dayjs): string {
  const hours = now.diff(date, 'hour');
  // In the first hour of a day, `now.hour(0)` is the current time.
  if (hours > 0 && date.isBefore(now.hour(0)))
    return date.toFormat(hours > HOURS_IN_WEEK ? DateFormat.MonthWithYear : DateFormat.DayOfWeek);
  if (hours > 0) return date.toFormat(DateFormat.HourMinutes);
  const diffMinutes = now.diff(date, 'minute');
  if (diffMinutes > 0) return i18n.t('PAST.MINUTES_AGO', { ns: Namespace.Date, diffMinutes });
  return i18n.t('PAST.MOMENTS_AGO', { ns: Namespace.Date });
}

export const helpersPlugin: PluginFunc = (_options, { prototype }, dayjs) => {
  prototype.toFormat = function (pattern = 'YYYY/MM/DD', gregorian = false) {
    const locale = gregorian ? DateLocale.EN : DateLocale.FA;
    return this.calendar(localeToCalendar(locale)).locale(locale).format(pattern);
  };
  prototype.getTimeAgo = function () {
    return formatTimeAgo(this, dayjs());
  };
  prototype.monthName = function (locale, calendar = localeToCalendar(locale)) {
    return this.calendar(calendar).locale(locale).format(DateFormat.MonthName);
  };
  prototype.isToday = function () {
    return this.isSame(dayjs(), 'day');
  };
  prototype.diffFromNow = function (unit = 'days', inclusive = true) {
    const difference = this.diff(dayjs(), unit);
    return inclusive ? Math.abs(difference) + 1 : difference;
  };
  prototype.isSameOrAfter = function (other, unit) {
    return this.isSame(other, unit) || this.isAfter(other, unit);
  };
  prototype.isSameOrBefore = function (other, unit) {
    return this.isSame(other, unit) || this.isBefore(other, unit);
  };
};
