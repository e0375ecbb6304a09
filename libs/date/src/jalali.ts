const BREAKS = [
  -61, 9, 38, 199, 426, 686, 756, 818, 1111, 1181, 1210, 1635, 2060, 2097, 2192, 2262, 2324, 2394, 2456, 3178,
];
const DAY = 24 * 60 * 60 * 1000;

// A round of 33 years that began with 1210 holds every date anyone here can have.
const ROUND = 33;
const ROUND_START = { year: 1210, time: globalThis.Date.UTC(1831, 2, 21) };

export function isJalaliLeapYear(year: number): boolean {
  const base = BREAKS.findLast((start) => start <= year) ?? BREAKS[0];
  return (((year - base + 1) % ROUND) - 1) % 4 === 0;
}

export function isGregorianLeapYear(year: number): boolean {
  return (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;
}

/** The days of a month, which counts from 0. */
export function MONTH_DAYS_COUNT(year: number, month: number, gregorian = false): number {
  if (gregorian)
    return [31, isGregorianLeapYear(year) ? 29 : 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31][month];
  if (month < 6) return 31;
  return month < 11 || isJalaliLeapYear(year) ? 30 : 29;
}

/** The Gregorian day of a Jalali one. Months count from 0; a day past its month's end runs on into the next. */
export function toGregorian(year: number, month: number, day: number) {
  const years = year - ROUND_START.year;
  const inRound = ((years % ROUND) + ROUND) % ROUND;
  const leapDays = Math.floor(years / ROUND) * 8 + Math.ceil(inRound / 4);
  const days = years * 365 + leapDays + month * 30 + Math.min(month, 6) + day - 1;
  const date = new globalThis.Date(ROUND_START.time + days * DAY);
  return { year: date.getUTCFullYear(), month: date.getUTCMonth(), day: date.getUTCDate() };
}
