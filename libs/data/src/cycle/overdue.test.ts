import { extendOverdueCycle, homeAsOf } from './overdue';
import type { HomeData } from './types';

// Jest gives tests a copy of the environment; only the real one sets the zone.
const { env } = process.getBuiltinModule('node:process');
const home = env.TZ;

const payload = (cycleEnd: string, changes: Partial<HomeData['homepage']> = {}): HomeData => ({
  homepage: {
    lastCycle: {
      period: { start: '2025-01-30', end: '2025-02-03' },
      pms: { start: '2025-02-22', end: cycleEnd },
      cycleEnd,
      cycleLength: 28,
      dates: { '20250226': { type: 'PMS', day: 28 } },
    },
    cycleStatus: { extendedCycle: { days: 0 } },
    pregnant: false,
    ...changes,
  },
  calendar: { yearly: { '20250301': { type: 'REGULAR', symptoms: { mood: [2] } } } },
});

/** What a payload becomes when it arrives at a local time. */
function arrivingAt(time: string, given: HomeData, zone = 'Asia/Tehran') {
  env.TZ = zone;
  jest.useFakeTimers({ now: new globalThis.Date(time) });
  return extendOverdueCycle(given).homepage;
}

afterEach(() => {
  jest.useRealTimers();
  if (home === undefined) delete env.TZ;
  else env.TZ = home;
});

test('an overdue cycle reaches today, with what she logged meanwhile', () => {
  const given = payload('2025-02-26');
  const before = JSON.stringify(given);
  const { lastCycle, cycleStatus } = arrivingAt('2025-03-04T09:00', given);
  expect(lastCycle).toMatchObject({
    cycleEnd: '2025-03-04',
    cycleLength: 34,
    pms: undefined,
    extension: { start: '2025-02-26', end: '2025-03-04' },
  });
  expect(Object.keys(lastCycle?.dates ?? {})).toEqual([
    '20250226',
    '20250227',
    '20250228',
    '20250301',
    '20250302',
    '20250303',
    '20250304',
  ]);
  expect(lastCycle?.dates).toMatchObject({
    '20250301': { day: 31, type: 'REGULAR', prediction: false, symptoms: { mood: [2] } },
    '20250304': { day: 34, symptoms: {} },
  });
  expect(cycleStatus?.extendedCycle.days).toBe(6);

  expect(JSON.stringify(given)).toBe(before);
  expect(arrivingAt('2025-03-05T09:00', given).cycleStatus?.extendedCycle.days).toBe(7);
});

test('a payload of yesterday goes on from there', () => {
  const yesterday = {
    ...payload('2025-02-26'),
    homepage: arrivingAt('2025-03-04T09:00', payload('2025-02-26')),
  };
  expect(arrivingAt('2025-03-05T08:00', yesterday)).toEqual(
    arrivingAt('2025-03-05T08:00', payload('2025-02-26')),
  );
});

test('what a payload of yesterday expected for today has not come', () => {
  const given = payload('2025-03-03');
  const expected = { type: 'PERIOD', prediction: true } as const;
  const logged = { type: 'PERIOD', prediction: false } as const;
  const yearly = {
    '20250303': logged,
    '20250304': { ...expected, symptoms: { mood: [2] } },
    '20250305': expected,
  };
  given.calendar.yearly = yearly;
  expect(homeAsOf(given, '2025-03-03')).toBe(given);
  expect(homeAsOf(given, '2025-03-04').calendar.yearly).toEqual({
    ...yearly,
    '20250304': expect.objectContaining({ type: 'REGULAR', prediction: false, symptoms: { mood: [2] } }),
  });
});

test('a calendar that has not come is not an empty one', () => {
  const given = { ...payload('2025-02-26'), calendar: {} };
  expect(homeAsOf(given, '2025-03-04').calendar).toEqual({});
});

test('days are counted on the calendar, also across a change of the clocks', () => {
  const { cycleStatus } = arrivingAt('2025-03-31T00:20', payload('2025-03-29'), 'Europe/Berlin');
  expect(cycleStatus?.extendedCycle.days).toBe(2);
});

test.each<[string, HomeData]>([
  ['ends today', payload('2025-03-04')],
  ['is still running', payload('2025-03-20')],
  ['is empty', payload('', { lastCycle: {} })],
  [
    'has no days',
    payload('', { lastCycle: { cycleEnd: '2025-02-26', period: { start: '2025-01-30', end: '' } } }),
  ],
  ['ends on no date', payload('soon')],
])('a cycle that %s stays as it came', (_, given) => {
  expect(arrivingAt('2025-03-04T23:59', given)).toBe(given.homepage);
});

test('without a status only the cycle grows', () => {
  const homepage = arrivingAt('2025-02-27T00:01', payload('2025-02-26', { cycleStatus: undefined }));
  expect(homepage.lastCycle?.cycleLength).toBe(29);
  expect(homepage.cycleStatus).toBeUndefined();
});
