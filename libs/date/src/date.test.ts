/*
 * Checks the Jalali and Gregorian date helpers with tables of cases that run in three time zones
 * while the clock stands still. Each case holds a function instead of a result, so nothing is
 * computed until Jest has set the zone and the clock. The expected values are the same in the
 * three zones, so a result that shifts with the UTC offset fails. Separate tests cover the hour
 * after midnight, 300 Jalali years, leap years and weekday numbers.
 */
import { Date } from './date';
import { DateFormat, DateLocale } from './formats';
import { getDaysInMonth, isJalaliLeapYear } from './jalali';
import { WeekDays } from './weekDays';

// Jest gives tests a copy of `process.env`. Changing the time zone works only in the real one.
const { env } = process.getBuiltinModule('node:process');
const originalTimeZone = env.TZ;

const { Standard, FullDate, HourMinuteSecond, HourMinutes, WeekDayAndDate } = DateFormat;
const DATE_TIME_FORMAT = 'YYYY-MM-DD HH:mm:ss.SSS';

/**
 * The option parses the text as Jalali, and `calendar('jalali')` makes later steps such as
 * `month(6)` or `startOf('year')` count in Jalali units.
 */
const createJalaliDate = (text: string) => Date(text, { jalali: true }).calendar('jalali');
const formatDays = (dates: Date[]) => dates.map((date) => date.toFormat(Standard, true));

type Case = [description: string, actual: () => unknown, expected: unknown];

/**
 * 1403 is a Jalali leap year, so 1403-12-30 exists and is the day before 1404-01-01 (2025-03-21).
 */
const parseCases: Case[] = [
  ['a day', () => Date('2025-12-22').format(DATE_TIME_FORMAT), '2025-12-22 00:00:00.000'],
  ['a day key', () => Date('20251222').format(DATE_TIME_FORMAT), '2025-12-22 00:00:00.000'],
  ['a Jalali day', () => Date('1403-12-30').format(Standard), '2025-03-20'],
  ['a Jalali day key', () => Date('14031230').format(Standard), '2025-03-20'],
  ['a day of the calendar grid', () => Date('1404-1-5', { jalali: true }).format(Standard), '2025-03-25'],
  ['a Jalali moment', () => Date('1404-10-01T10:00:00Z').toISOString(), '2025-12-22T10:00:00.000Z'],
  ['a date with slashes as Gregorian', () => Date('1403/01/01').format('YYYY'), '1403'],
  [
    "the server's placeholder for a missing date",
    () => Date('0001-01-01T00:00:00').format('YYYY-MM-DD HH:mm'),
    '0001-01-01 00:00',
  ],
  ['that placeholder as a Gregorian date', () => Date('0001-01-01T00:00:00').isJalali(), false],
  ['a clock time', () => Date.utc('08:30:00', HourMinuteSecond).toFormat(HourMinutes), '08:30'],
  ['undefined as now', () => Date(undefined).isToday(), true],
  ['null as an invalid date', () => [Date(null).isValid(), Date(null).toFormat(FullDate)], [false, '']],
  ['an invalid text', () => [Date('x').diff(Date(), 'day'), Date('x').isBefore(Date())], [Number.NaN, false]],
];

const formatCases: Case[] = [
  ['a weekday with its date', () => Date('2025-12-22').toFormat(WeekDayAndDate), 'دوشنبه 1 دی'],
  ['the default pattern', () => Date('2025-12-22').toFormat(), '1404/10/01'],
  [
    'a Jalali date as Gregorian',
    () => createJalaliDate('1404-10-01').locale('fa').toFormat(FullDate, true),
    '22 December 2025',
  ],
  ['a Jalali date', () => createJalaliDate('1404-10-01').format(Standard), '1404-10-01'],
  ['a day in UTC', () => Date.utc('2025-12-22', Standard).add(1, 'month').toFormat(FullDate), '2 بهمن 1404'],
  ['a month', () => Date('2025-12-22').monthName(DateLocale.FA), 'دی'],
  ['a Gregorian month', () => Date('2025-12-22').monthName(DateLocale.EN), 'December'],
];

/**
 * A day that the target month lacks becomes its last day: 14 months before 1404-02-31 is month 12
 * of 1402, which has 29 days, so the result is 1402-12-29. The cases in 2021 fall on clock changes
 * in Tehran, where 22 March had 23 hours and must still count as one day.
 */
const calculationCases: Case[] = [
  [
    'the last day of a shorter month',
    () => createJalaliDate('1404-04-31').month(6).format(Standard),
    '1404-07-30',
  ],
  [
    'that day as a Gregorian date',
    () => createJalaliDate('1404-04-31').month(6).toFormat(Standard, true),
    '2025-10-22',
  ],
  [
    'the last day of a year without a leap day',
    () => createJalaliDate('1403-12-30').year(1404).format(Standard),
    '1404-12-29',
  ],
  ['one month later', () => createJalaliDate('1404-06-31').add(1, 'month').format(Standard), '1404-07-30'],
  [
    'several months back into an earlier year',
    () => createJalaliDate('1404-02-31').subtract(14, 'month').format(Standard),
    '1402-12-29',
  ],
  [
    'the first day of a month',
    () => createJalaliDate('1404-10-15').startOf('month').toFormat(DATE_TIME_FORMAT, true),
    '2025-12-22 00:00:00.000',
  ],
  [
    'the last moment of a month',
    () => createJalaliDate('1404-10-15').endOf('month').toFormat(DATE_TIME_FORMAT, true),
    '2026-01-20 23:59:59.999',
  ],
  [
    'the first day of a year',
    () => createJalaliDate('1404-10-15').startOf('year').toFormat(DATE_TIME_FORMAT, true),
    '2025-03-21 00:00:00.000',
  ],
  [
    'the first day of a week',
    () => createJalaliDate('1404-10-01').startOf('week').format('dddd D'),
    'Saturday 29',
  ],
  ['one Gregorian month later', () => Date('2025-01-31').add(1, 'month').format(Standard), '2025-02-28'],
  ['a day with only 23 hours', () => Date('2021-03-23').diff('2021-03-22', 'day'), 1],
  [
    'one day later when summer time starts at midnight',
    () => Date('2021-03-22').add(1, 'day').isSame(Date('2021-03-23')),
    true,
  ],
  ['23 hours as no full day', () => Date('2025-12-22T09:00').diff('2025-12-21T10:00', 'day'), 0],
  ['a fraction of a day', () => Date('2025-12-22T12:00').diff('2025-12-21', 'day', true), 1.5],
  [
    'the difference in Jalali months',
    () => createJalaliDate('1404-10-01').diff(Date('2025-10-23'), 'month'),
    2,
  ],
  [
    'the end of a day on which summer time ends',
    () => Date('2021-09-21').endOf('day').add(1, 'millisecond').format(Standard),
    '2021-09-22',
  ],
];

/**
 * Months start at 0, so this is 22 December 2025, 10:30 local time: a Monday and the first day of
 * the Jalali month 1404-10.
 */
const NOW = [2025, 11, 22, 10, 30] as const;
const getTimeAgoText = (minutes: number) => Date().subtract(minutes, 'minute').getTimeAgo();

/**
 * With the clock at 10:30, `now.hour(0)` is 00:30, so 585 minutes ago (00:45) gives a time and 615
 * minutes ago (00:15) gives a weekday. Exactly 168 hours still gives a weekday, 169 gives the
 * month. `diffFromNow` cuts the 10.5 hours since midnight to 0 days and adds 1.
 */
const relativeCases: Case[] = [
  ['half a minute', () => getTimeAgoText(0.5), 'لحظاتی پیش'],
  ['09:31', () => getTimeAgoText(59), ' 59 دقیقه پیش'],
  ['07:30', () => getTimeAgoText(180), '07:30'],
  ['00:45', () => getTimeAgoText(585), '00:45'],
  ['00:15', () => getTimeAgoText(615), 'دوشنبه'],
  ['yesterday', () => getTimeAgoText(24 * 60), 'یک‌شنبه'],
  ['168 hours', () => getTimeAgoText(168 * 60), 'دوشنبه'],
  ['169 hours', () => getTimeAgoText(169 * 60), 'آذر 1404'],
  ['a future date', () => getTimeAgoText(-90), 'لحظاتی پیش'],
  ['an invalid date', () => Date('').getTimeAgo(), 'لحظاتی پیش'],
  ['the first day of a cycle', () => Date('2025-12-22').diffFromNow(), 1],
  ['its second day', () => Date('2025-12-21').diffFromNow(), 2],
  ['a countdown', () => Date().add(90, 'second').diffFromNow('seconds', false), 90],
  [
    'days from today on',
    () => formatDays(Date.generateRange({ length: 3, unit: 'day', mode: 'start' })),
    ['2025-12-22', '2025-12-23', '2025-12-24'],
  ],
  [
    'days around today',
    () => formatDays(Date.generateRange({ length: 1, unit: 'day' })),
    ['2025-12-21', '2025-12-22', '2025-12-23'],
  ],
  [
    'months back to this one',
    () => formatDays(Date.generateRange({ length: 2, mode: 'end' })),
    ['2026-01-21', '2025-12-22'],
  ],
  ['no days', () => Date.generateRange({ length: Number.NaN, unit: 'day', mode: 'start' }), []],
  ['an unknown mode', () => Date.generateRange({ mode: 'next' as 'end' }), []],
];

describe.each([
  ['Asia/Tehran', '+03:30'],
  ['UTC', '+00:00'],
  ['America/New_York', '-05:00'],
])('in %s', (timeZone, utcOffset) => {
  beforeAll(() => {
    // The zone must change first, because the next line reads `NOW` as local time.
    env.TZ = timeZone;
    jest.useFakeTimers({ now: new globalThis.Date(...NOW) });
    // Without this check, the three runs could all pass in the machine's own zone.
    expect(Date().format('Z')).toBe(utcOffset);
  });
  afterAll(() => {
    jest.useRealTimers();
    // Assigning undefined to an environment variable would store the text "undefined".
    if (originalTimeZone === undefined) delete env.TZ;
    else env.TZ = originalTimeZone;
  });

  // The parameters follow the order of a `Case`. `toEqual` treats NaN as equal to NaN, which the
  // case with an invalid text needs.
  const expectResult = (_description: string, actual: () => unknown, expected: unknown) =>
    expect(actual()).toEqual(expected);
  test.each(parseCases)('parses %s', expectResult);
  test.each(formatCases)('formats %s', expectResult);
  test.each(calculationCases)('calculates %s', expectResult);
  test.each(relativeCases)('relative to now: %s', expectResult);
});

test('in the first hour of a day, a new comment is not shown with the weekday', () => {
  jest.useFakeTimers({ now: new globalThis.Date(2025, 11, 22, 0, 20) });
  // At 00:20, 30 minutes ago is already yesterday (23:50), but no full hour has passed, so the
  // minutes are shown. 90 minutes ago is 22:50 on Sunday and gives the weekday.
  expect([0.5, 10, 30, 90].map(getTimeAgoText)).toEqual([
    'لحظاتی پیش',
    ' 10 دقیقه پیش',
    ' 30 دقیقه پیش',
    'یک‌شنبه',
  ]);
  jest.useRealTimers();
});

test('parsing and formatting a Jalali date returns the same date, in every year from 1250 to 1549', () => {
  // These years lie within 1210 to 1634, where `toGregorian` is exact, and within 1000 to 1599,
  // which `Date` reads as Jalali without an option.
  for (let year = 1250; year < 1550; year++) {
    // A misplaced leap day would shift the first or last day of a year. `getDaysInMonth` counts
    // from 0, so its month 11 is month 12 in the text, with 30 days in 1403 and 29 in 1404.
    for (const [month, day] of [
      [1, 1],
      [12, getDaysInMonth(year, 11)],
    ]) {
      const text = `${year}-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')}`;
      expect(Date(text).toFormat(Standard)).toBe(text);
    }
  }
});

test('leap years are known in both calendars', () => {
  const years = Array.from({ length: 40 }, (_, index) => 1380 + index);
  // The step from 1403 to 1408 is five years because a new 33-year cycle starts: (1408 - 1210 + 1)
  // % 33 is 1, and 1 - 1 is divisible by 4.
  expect(years.filter(isJalaliLeapYear)).toEqual([1383, 1387, 1391, 1395, 1399, 1403, 1408, 1412, 1416]);
  // Month 1 is February. 1900 is divisible by 100 but not by 400, so it has no leap day.
  expect([1900, 2000, 2024].map((year) => getDaysInMonth(year, 1, true))).toEqual([28, 29, 29]);
});

test('WeekDays starts on Saturday', () => {
  expect([WeekDays[0], WeekDays[6]]).toEqual([
    { value: 0, label: 'شنبه' },
    { value: 6, label: 'جمعه' },
  ]);
});
