/*
 * Checks the day arithmetic behind the cycle's ranges, its delay and the nearness of the next
 * period, using fixed dates and, where today matters, a fixed clock.
 */
import type { LastCycle } from '@mirvela/data/src/cycle/types';
import { generateCycleRange, getNthExtended, isNearPeriod } from './ranges';

test('ranges are day numbers of the cycle, and the period comes last', () => {
  const cycle = {
    period: { start: '2025-01-01', end: '2025-01-05' },
    pms: { start: '2025-01-24', end: '2025-01-28' },
    cycleEnd: '2025-01-28',
    cycleLength: 28,
  };
  // `endDay` is a length: 24 to 28 January gives 5. Phases without dates keep their place as empty
  // objects.
  expect(generateCycleRange({ cycle })).toEqual([
    {},
    { startDay: 24, endDay: 5, cycleKey: 'pms' },
    {},
    { startDay: 1, endDay: 5, cycleKey: 'period' },
  ]);
  expect(generateCycleRange({})).toEqual([{}, {}, {}, {}]);
});

test('the delay is counted from the start of the extension', () => {
  const cycle: Partial<LastCycle> = {
    period: { start: '2025-01-01', end: '2025-01-05' },
    extension: { start: '2025-01-28', end: '2025-01-31' },
  };
  expect([26, 27, 28, 30].map((day) => getNthExtended(cycle, day))).toEqual([-1, 0, 1, 3]);
  expect(getNthExtended({ period: cycle.period }, 30)).toBe(0);
});

describe('isNearPeriod on 22 December', () => {
  // The clock stands one minute past midnight, so 28 December is 5 full days away and 29 December
  // 6, which is no longer near.
  beforeEach(() => jest.useFakeTimers({ now: new globalThis.Date(2025, 11, 22, 0, 1) }));
  afterEach(() => jest.useRealTimers());

  test.each([
    ['2025-12-27', true],
    ['2025-12-28', false],
    ['2025-12-01', true],
    [undefined, true],
    ['soon', false],
  ])('a cycle that ends on %s: %s', (cycleEnd, isNear) => {
    expect(isNearPeriod(cycleEnd)).toBe(isNear);
  });
});
