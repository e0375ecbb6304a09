export { getMonthNames as MONTH_NAMES, getWeekDayNames as WEEK_DAY_NAMES } from './calendarNames';
export { Date } from './date';
export { DateFormat, DateLocale } from './formats';
export { getDaysInMonth as MONTH_DAYS_COUNT, isJalaliLeapYear } from './jalali';
export { toIsoDate, useToday } from './useToday';
export { WeekDays } from './weekDays';
