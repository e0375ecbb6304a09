/*
 * Checks the caption of single days against one fixed cycle. A helper turns a day number into a
 * date and merges in changes, so a table row needs to name only what differs from the fixture. The
 * tables cover days up to the start of the next period, and the last test covers the days beyond
 * it.
 */
import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import { getCycleTitle } from './captions';

const cycle: Partial<LastCycle> = {
  period: { start: '2025-10-05', end: '2025-10-10' },
  ovulation: { start: '2025-10-18', end: '2025-10-22' },
  pms: { start: '2025-10-30', end: '2025-11-03' },
  cycleEnd: '2025-11-03',
  cycleLength: 30,
};

/**
 * Day 1 is 5 October, even if a case replaces the period, because the date is counted from the
 * unchanged fixture.
 */
const caption = (day: number, changes: Partial<LastCycle> = {}) =>
  getCycleTitle({ ...cycle, ...changes }, Date(cycle.period?.start).add(day - 1, 'day'));

// The rows sit on the borders between rules. Ovulation lasts from 18 to 22 October, so its middle
// is 20 October, day 16. The next period starts on 4 November, which is day 31 and therefore reads
// 0 days.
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
])('day %i reads "%s"', (day, text) => {
  expect(caption(day)).toBe(text);
});

test.each<[string, day: number, Partial<LastCycle>, text: string]>([
  [
    'a period of three days',
    2,
    { period: { start: '2025-10-05', end: '2025-10-07' } },
    'یک روز مانده به پایان پریود',
  ],
  ['a period of one day', 1, { period: { start: '2025-10-05', end: '2025-10-05' } }, 'روز اول پریود'],
  [
    'four days of ovulation',
    15,
    { ovulation: { start: '2025-10-18', end: '2025-10-21' } },
    'احتمال تخمک‌گذاری',
  ],
  ['no ovulation expected', 8, { ovulation: undefined }, '23 روز تا شروع پریود'],
  [
    'before an overdue cycle',
    0,
    { pms: undefined, extension: { start: '2025-10-31', end: '2025-11-03' } },
    '',
  ],
  ['before any other', 0, {}, '31 روز تا شروع پریود'],
])('%s', (_, day, changes, text) => {
  expect(caption(day, changes)).toBe(text);
});

test('past the end of the cycle it names the expected phase, if there is one', () => {
  const key = (day: number) =>
    Date(cycle.period?.start)
      .add(day - 1, 'day')
      .toFormat(DateFormat.API, true);
  // Day 34 has no entry and must read like the regular day 33.
  const dates = { [key(32)]: { type: 'PERIOD' }, [key(33)]: { type: 'REGULAR' } } as LastCycle['dates'];
  expect([32, 33, 34].map((day) => caption(day, { dates }))).toEqual(['پیش‌بینی پریود', '', '']);
});
