const GREGORIAN_MONTHS =
  'January February March April May June July August September October November December'.split(' ');
const JALALI_MONTHS =
  'Farvardin Ordibehesht Khordad Tir Mordad Shahrivar Mehr Aban Azar Dey Bahman Esfand'.split(' ');
const GREGORIAN_WEEK_DAYS = 'Sunday Monday Tuesday Wednesday Thursday Friday Saturday'.split(' ');
const JALALI_WEEK_DAYS = 'Shanbe Yekshanbe Doshanbe Seshanbe Chaharshanbe Panjshanbe Jome'.split(' ');

/** Month names in Latin letters. Convert a name to upper case to get the translation key of its Persian name. */
export const getMonthNames = (gregorian = false) => (gregorian ? GREGORIAN_MONTHS : JALALI_MONTHS);

/** Starts with the first day of the week: Saturday in the Jalali calendar, Sunday in the Gregorian calendar. */
export const getWeekDayNames = (gregorian = false) => (gregorian ? GREGORIAN_WEEK_DAYS : JALALI_WEEK_DAYS);
