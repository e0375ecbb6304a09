import { MONTH_NAMES, WEEK_DAY_NAMES } from '@mirvela/date';

// TypeScript can't check a translation key that is built at run time, so the translation function would reject it. So
// the callers assure TypeScript that the result is always the same existing key, such as 'JALALI_MONTHS.ABAN'.
const createTranslationKey = <Key extends string>(group: string, name = '') =>
  `${group}.${name.toUpperCase()}` as Key;

export const getMonthNameKey = (monthIndex: number, isGregorian: boolean) =>
  createTranslationKey<'JALALI_MONTHS.ABAN'>(
    isGregorian ? 'GREGORIAN_MONTHS' : 'JALALI_MONTHS',
    MONTH_NAMES(isGregorian)[monthIndex],
  );

/** Returns the keys in the order of the week. Jalali weeks start on Saturday, Gregorian weeks on Sunday. */
export const getWeekDayNameKeys = (isGregorian: boolean) =>
  WEEK_DAY_NAMES(isGregorian).map((name) =>
    createTranslationKey<'JALALI_WEEK_DAYS.JOME'>(
      isGregorian ? 'GREGORIAN_WEEK_DAYS' : 'JALALI_WEEK_DAYS',
      name,
    ),
  );
