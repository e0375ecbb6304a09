import { extendOverdueCycle, updateHomeDataToToday } from './overdue';
import type { HomeData } from './types';

// Jest gives tests a copy of `process.env`. The time zone changes only through the real one.
const { env } = process.getBuiltinModule('node:process');
const originalTimeZone = env.TZ;

const createHome = (cycleEnd: string, changes: Partial<HomeData['homepage']> = {}): HomeData => ({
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

/** Extends the cycle as if the local time were `time`. */
function extendCycleAtTime(time: string, home: HomeData, timeZone = 'Asia/Tehran') {
  env.TZ = timeZone;
  jest.useFakeTimers({ now: new globalThis.Date(time) });
  return extendOverdueCycle(home).homepage;
}

afterEach(() => {
  jest.useRealTimers();
  if (originalTimeZone === undefined) delete env.TZ;
  else env.TZ = originalTimeZone;
});

test('an overdue cycle is extended to today and contains the symptoms logged since then', () => {
  const home = createHome('2025-02-26');
  const originalJson = JSON.stringify(home);
  const { lastCycle, cycleStatus } = extendCycleAtTime('2025-03-04T09:00', home);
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

  expect(JSON.stringify(home)).toBe(originalJson);
  expect(extendCycleAtTime('2025-03-05T09:00', home).cycleStatus?.extendedCycle.days).toBe(7);
});

test('a cycle that was extended yesterday can be extended again', () => {
  const extendedYesterday = {
    ...createHome('2025-02-26'),
    homepage: extendCycleAtTime('2025-03-04T09:00', createHome('2025-02-26')),
  };
  expect(extendCycleAtTime('2025-03-05T08:00', extendedYesterday)).toEqual(
    extendCycleAtTime('2025-03-05T08:00', createHome('2025-02-26')),
  );
});

test('a period predicted for a day that has passed is removed from the calendar', () => {
  const home = createHome('2025-03-03');
  const predicted = { type: 'PERIOD', prediction: true } as const;
  const logged = { type: 'PERIOD', prediction: false } as const;
  const yearly = {
    '20250303': logged,
    '20250304': { ...predicted, symptoms: { mood: [2] } },
    '20250305': predicted,
  };
  home.calendar.yearly = yearly;
  expect(updateHomeDataToToday(home, '2025-03-03')).toBe(home);
  expect(updateHomeDataToToday(home, '2025-03-04').calendar.yearly).toEqual({
    ...yearly,
    '20250304': expect.objectContaining({ type: 'REGULAR', prediction: false, symptoms: { mood: [2] } }),
  });
});

test('a missing calendar is not replaced by an empty one', () => {
  const home = { ...createHome('2025-02-26'), calendar: {} };
  expect(updateHomeDataToToday(home, '2025-03-04').calendar).toEqual({});
});

test('overdue days are counted correctly when daylight saving time starts', () => {
  const { cycleStatus } = extendCycleAtTime('2025-03-31T00:20', createHome('2025-03-29'), 'Europe/Berlin');
  expect(cycleStatus?.extendedCycle.days).toBe(2);
});

test.each<[string, HomeData]>([
  ['ends today', createHome('2025-03-04')],
  ['is still running', createHome('2025-03-20')],
  ['is empty', createHome('', { lastCycle: {} })],
  [
    'has no days',
    createHome('', { lastCycle: { cycleEnd: '2025-02-26', period: { start: '2025-01-30', end: '' } } }),
  ],
  ['has an invalid end date', createHome('soon')],
])('a cycle that %s is not changed', (_, home) => {
  expect(extendCycleAtTime('2025-03-04T23:59', home)).toBe(home.homepage);
});

test('a cycle without a status is extended, too', () => {
  const homepage = extendCycleAtTime(
    '2025-02-27T00:01',
    createHome('2025-02-26', { cycleStatus: undefined }),
  );
  expect(homepage.lastCycle?.cycleLength).toBe(29);
  expect(homepage.cycleStatus).toBeUndefined();
});
