export { Date } from './date';
export { DateFormat, DateLocale } from './formats';
export { isJalaliLeapYear, MONTH_DAYS_COUNT } from './jalali';
export { MONTH_NAMES, WEEK_DAY_NAMES } from './names';
export { isoOf, useToday } from './useToday';
export { WeekDays } from './weekDays';
