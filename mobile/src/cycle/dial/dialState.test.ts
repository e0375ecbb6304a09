import type { HomeData } from '@mirvela/data/src/cycle/types';
import { getDialState } from './dialState';

type Homepage = HomeData['homepage'];
const lastCycle = { period: { start: '2025-12-13', end: '2025-12-17' }, cycleLength: 28 };
const late = (days: number) => ({ extendedCycle: { days } });

test.each<[string, Partial<Homepage> | undefined, object]>([
  ['nothing is known yet', undefined, { mode: 'empty' }],
  ['she has no cycle', { lastCycle: {} }, { mode: 'empty' }],
  ['she is pregnant, however late', { pregnant: true, cycleStatus: late(200) }, { mode: 'pregnant' }],
  ['a cycle runs', {}, { mode: 'cycle', today: 10, days: 28, daysLate: 0, isCurrent: true }],
  ['it is late', { cycleStatus: late(99) }, { mode: 'cycle', daysLate: 99 }],
  ['it is too late to count', { cycleStatus: late(100) }, { mode: 'stale', daysLate: 100 }],
  ['the server says when', { cycleStatus: late(40), staleCycleThresholdDays: 40 }, { mode: 'stale' }],
  ['it says at once', { staleCycleThresholdDays: 0 }, { mode: 'stale', daysLate: 0 }],
  [
    'it ended before today',
    { lastCycle: { ...lastCycle, cycleLength: 9 } },
    { mode: 'cycle', today: 10, isCurrent: false },
  ],
])('%s', (_, changes, state) => {
  const homepage = changes && { pregnant: false, lastCycle, ...changes };
  expect(getDialState(homepage, '2025-12-22')).toMatchObject(state);
});

test('another cycle or day makes another version, a logged symptom does not', () => {
  const versionOf = (changes: object, day = '2025-12-22') => {
    const state = getDialState({ pregnant: false, lastCycle: { ...lastCycle, ...changes } }, day);
    return state.mode === 'cycle' && state.version;
  };
  const first = versionOf({});
  expect(versionOf({ dates: { '20251222': { type: 'REGULAR', symptoms: { mood: [1] } } } })).toBe(first);
  expect(versionOf({ period: { ...lastCycle.period } })).toBe(first);
  expect(versionOf({ pms: { start: '2026-01-05', end: '2026-01-09' } })).not.toBe(first);
  expect(versionOf({}, '2025-12-23')).not.toBe(first);
});
