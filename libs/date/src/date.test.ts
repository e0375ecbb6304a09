import { Date } from './date';
import { DateFormat, DateLocale } from './formats';
import { isJalaliLeapYear, MONTH_DAYS_COUNT } from './jalali';
import { WeekDays } from './weekDays';

// Jest gives tests a copy of the environment; only the real one sets the zone.
const { env } = process.getBuiltinModule('node:process');
const home = env.TZ;

const { Standard, FullDate, HourMinuteSecond, HourMinutes, WeekDayAndDate } = DateFormat;
const WITH_TIME = 'YYYY-MM-DD HH:mm:ss.SSS';

const jalali = (text: string) => Date(text, { jalali: true }).calendar('jalali');
const days = (dates: Date[]) => dates.map((date) => date.toFormat(Standard, true));

type Case = [what: string, actual: () => unknown, expected: unknown];

const reading: Case[] = [
  ['a day', () => Date('2025-12-22').format(WITH_TIME), '2025-12-22 00:00:00.000'],
  ['a day key', () => Date('20251222').format(WITH_TIME), '2025-12-22 00:00:00.000'],
  ['a Jalali day', () => Date('1403-12-30').format(Standard), '2025-03-20'],
  ['a Jalali day key', () => Date('14031230').format(Standard), '2025-03-20'],
  ['a day of the calendar grid', () => Date('1404-1-5', { jalali: true }).format(Standard), '2025-03-25'],
  ['a Jalali moment', () => Date('1404-10-01T10:00:00Z').toISOString(), '2025-12-22T10:00:00.000Z'],
  ['slashes, which are Gregorian', () => Date('1403/01/01').format('YYYY'), '1403'],
  ['no date of the server', () => Date('0001-01-01T00:00:00').format('YYYY-MM-DD HH:mm'), '0001-01-01 00:00'],
  ['no date, not Jalali', () => Date('0001-01-01T00:00:00').isJalali(), false],
  ['a clock time', () => Date.utc('08:30:00', HourMinuteSecond).toFormat(HourMinutes), '08:30'],
  ['nothing', () => Date(undefined).isToday(), true],
  ['null', () => [Date(null).isValid(), Date(null).toFormat(FullDate)], [false, '']],
  ['rubbish', () => [Date('x').diff(Date(), 'day'), Date('x').isBefore(Date())], [Number.NaN, false]],
];

const writing: Case[] = [
  ['a day in words', () => Date('2025-12-22').toFormat(WeekDayAndDate), 'دوشنبه 1 دی'],
  ['the plain form', () => Date('2025-12-22').toFormat(), '1404/10/01'],
  ['either calendar', () => jalali('1404-10-01').locale('fa').toFormat(FullDate, true), '22 December 2025'],
  ['the own calendar', () => jalali('1404-10-01').format(Standard), '1404-10-01'],
  ['a day in UTC', () => Date.utc('2025-12-22', Standard).add(1, 'month').toFormat(FullDate), '2 بهمن 1404'],
  ['a month', () => Date('2025-12-22').monthName(DateLocale.FA), 'دی'],
  ['a Gregorian month', () => Date('2025-12-22').monthName(DateLocale.EN), 'December'],
];

const counting: Case[] = [
  ['a month too short', () => jalali('1404-04-31').month(6).format(Standard), '1404-07-30'],
  ['the same day there', () => jalali('1404-04-31').month(6).toFormat(Standard, true), '2025-10-22'],
  ['a year too short', () => jalali('1403-12-30').year(1404).format(Standard), '1404-12-29'],
  ['a month on', () => jalali('1404-06-31').add(1, 'month').format(Standard), '1404-07-30'],
  [
    'months back over a year',
    () => jalali('1404-02-31').subtract(14, 'month').format(Standard),
    '1402-12-29',
  ],
  [
    'first of Dey',
    () => jalali('1404-10-15').startOf('month').toFormat(WITH_TIME, true),
    '2025-12-22 00:00:00.000',
  ],
  [
    'last of Dey',
    () => jalali('1404-10-15').endOf('month').toFormat(WITH_TIME, true),
    '2026-01-20 23:59:59.999',
  ],
  [
    'first of a year',
    () => jalali('1404-10-15').startOf('year').toFormat(WITH_TIME, true),
    '2025-03-21 00:00:00.000',
  ],
  ['first of a week', () => jalali('1404-10-01').startOf('week').format('dddd D'), 'Saturday 29'],
  ['a Gregorian month', () => Date('2025-01-31').add(1, 'month').format(Standard), '2025-02-28'],
  ['days over a clock change', () => Date('2021-03-23').diff('2021-03-22', 'day'), 1],
  ['days into one', () => Date('2021-03-22').add(1, 'day').isSame(Date('2021-03-23')), true],
  ['a day not yet full', () => Date('2025-12-22T09:00').diff('2025-12-21T10:00', 'day'), 0],
  ['part of a day', () => Date('2025-12-22T12:00').diff('2025-12-21', 'day', true), 1.5],
  ['Jalali months', () => jalali('1404-10-01').diff(Date('2025-10-23'), 'month'), 2],
  [
    'the last hour of a day',
    () => Date('2021-09-21').endOf('day').add(1, 'millisecond').format(Standard),
    '2021-09-22',
  ],
];

const NOW = [2025, 11, 22, 10, 30] as const;
const ago = (minutes: number) => Date().subtract(minutes, 'minute').getTimeAgo();

const fromNow: Case[] = [
  ['half a minute', () => ago(0.5), 'لحظاتی پیش'],
  ['09:31', () => ago(59), ' 59 دقیقه پیش'],
  ['07:30', () => ago(180), '07:30'],
  ['00:45', () => ago(585), '00:45'],
  ['00:15', () => ago(615), 'دوشنبه'],
  ['yesterday', () => ago(24 * 60), 'یک‌شنبه'],
  ['168 hours', () => ago(168 * 60), 'دوشنبه'],
  ['169 hours', () => ago(169 * 60), 'آذر 1404'],
  ['later', () => ago(-90), 'لحظاتی پیش'],
  ['no date', () => Date('').getTimeAgo(), 'لحظاتی پیش'],
  ['the first day of a cycle', () => Date('2025-12-22').diffFromNow(), 1],
  ['its second day', () => Date('2025-12-21').diffFromNow(), 2],
  ['a countdown', () => Date().add(90, 'second').diffFromNow('seconds', false), 90],
  [
    'days from today on',
    () => days(Date.generateRange({ length: 3, unit: 'day', mode: 'start' })),
    ['2025-12-22', '2025-12-23', '2025-12-24'],
  ],
  [
    'days around today',
    () => days(Date.generateRange({ length: 1, unit: 'day' })),
    ['2025-12-21', '2025-12-22', '2025-12-23'],
  ],
  [
    'months back to this one',
    () => days(Date.generateRange({ length: 2, mode: 'end' })),
    ['2026-01-21', '2025-12-22'],
  ],
  ['no days', () => Date.generateRange({ length: Number.NaN, unit: 'day', mode: 'start' }), []],
];

describe.each([
  ['Asia/Tehran', '+03:30'],
  ['UTC', '+00:00'],
  ['America/New_York', '-05:00'],
])('in %s', (zone, offset) => {
  beforeAll(() => {
    env.TZ = zone;
    jest.useFakeTimers({ now: new globalThis.Date(...NOW) });
    expect(Date().format('Z')).toBe(offset);
  });
  afterAll(() => {
    jest.useRealTimers();
    if (home === undefined) delete env.TZ;
    else env.TZ = home;
  });

  const check = (_what: string, actual: () => unknown, expected: unknown) =>
    expect(actual()).toEqual(expected);
  test.each(reading)('reads %s', check);
  test.each(writing)('writes %s', check);
  test.each(counting)('counts %s', check);
  test.each(fromNow)('tells %s from now', check);
});

test('a Jalali day read and written again is the same, in every year', () => {
  for (let year = 1250; year < 1550; year++) {
    for (const [month, day] of [
      [1, 1],
      [12, MONTH_DAYS_COUNT(year, 11)],
    ]) {
      const text = `${year}-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')}`;
      expect(Date(text).toFormat(Standard)).toBe(text);
    }
  }
});

test('leap years', () => {
  const years = Array.from({ length: 40 }, (_, index) => 1380 + index);
  expect(years.filter(isJalaliLeapYear)).toEqual([1383, 1387, 1391, 1395, 1399, 1403, 1408, 1412, 1416]);
  expect([1900, 2000, 2024].map((year) => MONTH_DAYS_COUNT(year, 1, true))).toEqual([28, 29, 29]);
});

test('the week begins on Saturday', () => {
  expect([WeekDays[0], WeekDays[6]]).toEqual([
    { value: 0, label: 'شنبه' },
    { value: 6, label: 'جمعه' },
  ]);
});
