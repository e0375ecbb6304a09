/*
 * Pins down the titles of days before, during and after one sample cycle. Cases give a day number
 * and, if needed, replacements for parts of the cycle; the helper builds the date and calls the
 * function under test. Expected texts are the full translated sentences, so a changed translation
 * fails here as well as a changed rule.
 */
import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import { getCycleTitle } from './getCycleTitle';

const cycle: Partial<LastCycle> = {
  period: { start: '2025-10-05', end: '2025-10-10' },
  ovulation: { start: '2025-10-18', end: '2025-10-22' },
  pms: { start: '2025-10-30', end: '2025-11-03' },
  cycleEnd: '2025-11-03',
  cycleLength: 30,
};

const getTitle = (day: number, changes: Partial<LastCycle> = {}) =>
  getCycleTitle({ ...cycle, ...changes }, Date(cycle.period?.start).add(day - 1, 'day'));

// Day 5 is 9 October, one day before the period ends, and takes its own wording instead of an
// ordinal. From day 7 the count runs to the middle of the ovulation on day 16, and from day 17 to
// 4 November.
test.each([
  [1, 'روز اول پریود'],
  [2, 'روز دوم پریود'],
  [4, 'روز چهارم پریود'],
  [5, 'یک روز مانده به پایان پریود'],
  [6, 'روز آخر پریود'],
  [7, '9 روز تا شروع تخمک‌گذاری'],
  [15, '1 روز تا شروع تخمک‌گذاری'],
  [16, 'احتمال تخمک‌گذاری'],
  [17, '14 روز تا شروع پریود'],
  [30, '1 روز تا شروع پریود'],
  [31, '0 روز تا شروع پریود'],
])('the title of day %i is "%s"', (day, title) => {
  expect(getTitle(day)).toBe(title);
});

// The replacements are shallow: a new `period` replaces the whole object, and `undefined` removes
// a phase. Day 0 is 4 October, 31 days before the next period, but an extension without PMS dates
// leaves the title empty.
test.each<[string, day: number, Partial<LastCycle>, title: string]>([
  [
    'the day before the end of a three-day period',
    2,
    { period: { start: '2025-10-05', end: '2025-10-07' } },
    'یک روز مانده به پایان پریود',
  ],
  [
    'the only day of a one-day period',
    1,
    { period: { start: '2025-10-05', end: '2025-10-05' } },
    'روز اول پریود',
  ],
  [
    'the middle of a four-day ovulation',
    15,
    { ovulation: { start: '2025-10-18', end: '2025-10-21' } },
    'احتمال تخمک‌گذاری',
  ],
  [
    'a day after the period, without an expected ovulation',
    8,
    { ovulation: undefined },
    '23 روز تا شروع پریود',
  ],
  [
    'the day before the start of an overdue cycle',
    0,
    { pms: undefined, extension: { start: '2025-10-31', end: '2025-11-03' } },
    '',
  ],
  ['the day before the start of any other cycle', 0, {}, '31 روز تا شروع پریود'],
])('title of %s', (_, day, changes, title) => {
  expect(getTitle(day, changes)).toBe(title);
});

test('the title of a day after the cycle names the predicted phase, or is empty in a regular phase', () => {
  // The keys must have the same format as the lookup in `getCycleTitle`, or each day would be
  // treated as regular.
  const getDayKey = (day: number) =>
    Date(cycle.period?.start)
      .add(day - 1, 'day')
      .toFormat(DateFormat.API, true);
  const dates = {
    [getDayKey(32)]: { type: 'PERIOD' },
    [getDayKey(33)]: { type: 'REGULAR' },
  } as LastCycle['dates'];
  expect([32, 33, 34].map((day) => getTitle(day, { dates }))).toEqual(['پیش‌بینی پریود', '', '']);
});
