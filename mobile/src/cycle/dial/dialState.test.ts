/*
 * Checks which mode the dial gets from the home data and when its selection key changes. Each case
 * overrides parts of a shared homepage whose cycle starts on 2025-12-13, and today is fixed at
 * 2025-12-22. That is 9 days later, so today is day 10.
 */
import type { HomeData } from '@mirvela/data/src/cycle/types';
import { getDialState } from './dialState';

type Homepage = HomeData['homepage'];
const lastCycle = { period: { start: '2025-12-13', end: '2025-12-17' }, cycleLength: 28 };
const createLateStatus = (days: number) => ({ extendedCycle: { days } });

// The order of the checks matters: pregnancy wins over a delay of 200 days. The limit itself
// already counts as unreliable, so 99 and 100 fall on different sides. A limit of 0 must not be
// replaced by the default.
test.each<[string, Partial<Homepage> | undefined, object]>([
  ['no data is loaded yet', undefined, { mode: 'noCycle' }],
  ['the user has no cycle', { lastCycle: {} }, { mode: 'noCycle' }],
  [
    'the user is pregnant, even if the cycle is late',
    { pregnant: true, cycleStatus: createLateStatus(200) },
    { mode: 'pregnant' },
  ],
  [
    'the cycle includes today',
    {},
    { mode: 'cycle', currentCycleDay: 10, dayCount: 28, daysLate: 0, includesToday: true },
  ],
  ['the cycle is 99 days late', { cycleStatus: createLateStatus(99) }, { mode: 'cycle', daysLate: 99 }],
  [
    'the cycle is 100 days late',
    { cycleStatus: createLateStatus(100) },
    { mode: 'predictionsUnreliable', daysLate: 100 },
  ],
  [
    "the cycle is as late as the server's threshold",
    { cycleStatus: createLateStatus(40), staleCycleThresholdDays: 40 },
    { mode: 'predictionsUnreliable' },
  ],
  [
    "the server's threshold is 0",
    { staleCycleThresholdDays: 0 },
    { mode: 'predictionsUnreliable', daysLate: 0 },
  ],
  [
    'the cycle ended before today',
    { lastCycle: { ...lastCycle, cycleLength: 9 } },
    { mode: 'cycle', currentCycleDay: 10, includesToday: false },
  ],
])('dial state if %s', (_, changes, state) => {
  // Undefined stays undefined here, to stand for data that isn't loaded. `toMatchObject` compares
  // only the fields listed in a case.
  const homepage = changes && { pregnant: false, lastCycle, ...changes };
  expect(getDialState(homepage, '2025-12-22')).toMatchObject(state);
});

test('the key changes with the cycle and the date, but not with logged symptoms', () => {
  const getKey = (changes: object, today = '2025-12-22') => {
    const state = getDialState({ pregnant: false, lastCycle: { ...lastCycle, ...changes } }, today);
    return state.mode === 'cycle' && state.selectionResetKey;
  };
  const initialKey = getKey({});
  expect(getKey({ dates: { '20251222': { type: 'REGULAR', symptoms: { mood: [1] } } } })).toBe(initialKey);
  // A new object with equal content must give the same key, because the key is JSON text.
  expect(getKey({ period: { ...lastCycle.period } })).toBe(initialKey);
  expect(getKey({ pms: { start: '2026-01-05', end: '2026-01-09' } })).not.toBe(initialKey);
  // One day later, `currentCycleDay` goes from 10 to 11.
  expect(getKey({}, '2025-12-23')).not.toBe(initialKey);
});
