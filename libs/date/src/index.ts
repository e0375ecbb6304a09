export { MONTH_NAMES, WEEK_DAY_NAMES } from './calendarNames';
export { Date } from './date';
export { DateFormat, DateLocale } from './formats';
export { isJalaliLeapYear, MONTH_DAYS_COUNT } from './jalali';
export { toIsoDate, useToday } from './useToday';
export { WeekDays } from './weekDays';
