import { MONTH_NAMES, WEEK_DAY_NAMES } from '@mirvela/date';

// The keys of names are made of names; a text's type needs one that exists.
const keyOf = <Key extends string>(table: string, name = '') => `${table}.${name.toUpperCase()}` as Key;

/** The key of a month's name, within either table of names. */
export const monthKey = (monthIndex: number, isGregorian: boolean) =>
  keyOf<'JALALI_MONTHS.ABAN'>(
    isGregorian ? 'GREGORIAN_MONTHS' : 'JALALI_MONTHS',
    MONTH_NAMES(isGregorian)[monthIndex],
  );

/** The keys of the week days' names, from the first of the week. */
export const weekDayKeys = (isGregorian: boolean) =>
  WEEK_DAY_NAMES(isGregorian).map((name) =>
    keyOf<'JALALI_WEEK_DAYS.JOME'>(isGregorian ? 'GREGORIAN_WEEK_DAYS' : 'JALALI_WEEK_DAYS', name),
  );
