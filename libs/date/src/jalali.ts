// The years in which the 33-year cycle of Jalali leap years starts again.
const LEAP_CYCLE_START_YEARS = [
  -61, 9, 38, 199, 426, 686, 756, 818, 1111, 1181, 1210, 1635, 2060, 2097, 2192, 2262, 2324, 2394, 2456, 3178,
];
const DAY_MS = 24 * 60 * 60 * 1000;

// Jalali leap years repeat every 33 years, without exception between 1210 and 1634. `toGregorian` relies on that,
// so it is exact only for these years.
const LEAP_CYCLE_LENGTH = 33;
const REGULAR_LEAP_CYCLE_START = { year: 1210, time: globalThis.Date.UTC(1831, 2, 21) };

export function isJalaliLeapYear(year: number): boolean {
  const cycleStartYear =
    LEAP_CYCLE_START_YEARS.findLast((startYear) => startYear <= year) ?? LEAP_CYCLE_START_YEARS[0];
  return (((year - cycleStartYear + 1) % LEAP_CYCLE_LENGTH) - 1) % 4 === 0;
}

export function isGregorianLeapYear(year: number): boolean {
  return (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;
}

/** `month` starts at 0: use 0 for January and for Farvardin, the first month of the Jalali calendar. */
export function getDaysInMonth(year: number, month: number, gregorian = false): number {
  if (gregorian)
    return [31, isGregorianLeapYear(year) ? 29 : 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31][month];
  if (month < 6) return 31;
  return month < 11 || isJalaliLeapYear(year) ? 30 : 29;
}

/**
 * Converts a Jalali date to a Gregorian one. `month` starts at 0. `day` may exceed the length of the month: the extra
 * days continue in the next month.
 */
export function toGregorian(year: number, month: number, day: number) {
  const yearsSinceStart = year - REGULAR_LEAP_CYCLE_START.year;
  const yearInCycle = ((yearsSinceStart % LEAP_CYCLE_LENGTH) + LEAP_CYCLE_LENGTH) % LEAP_CYCLE_LENGTH;
  const leapDays = Math.floor(yearsSinceStart / LEAP_CYCLE_LENGTH) * 8 + Math.ceil(yearInCycle / 4);
  const daysSinceStart = yearsSinceStart * 365 + leapDays + month * 30 + Math.min(month, 6) + day - 1;
  const date = new globalThis.Date(REGULAR_LEAP_CYCLE_START.time + daysSinceStart * DAY_MS);
  return { year: date.getUTCFullYear(), month: date.getUTCMonth(), day: date.getUTCDate() };
}
