import { keysToCamel, keysToSnake } from '@mirvela/data/src/client/keyCase';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import { Controls } from '../../controls.ts';
import type { GatewayRequest } from '../../domain.ts';
import { cycle } from './cycle.ts';
import { symptomGroups } from './symptoms.ts';

const NOON = 'T12:00:00+03:30';

async function load(seed: string, day = '2025-12-22') {
  const controls = new Controls();
  const control = (path: string, body: unknown) =>
    controls.handle({ method: 'POST', path: `/_control/${path}`, query: {}, body });
  await control('reset', { seed, now: day + NOON });
  const call = (route: string, body: unknown = {}) => {
    const handle = cycle.routes[route];
    if (typeof handle !== 'function') throw new Error(`No route ${route}`);
    return handle({ body } as GatewayRequest, controls.world.state(cycle), controls.world);
  };
  return {
    call,
    home: () => call('GET v2/period/') as HomeData,
    moveTo: (time: string) => control('clock', { now: time.includes('T') ? time : time + NOON }),
  };
}

test.each([
  ['cycle', { cycleEnd: '2026-01-09', cycleNumber: 5, period: { start: '2025-12-13', end: '2025-12-17' } }],
  ['late', { cycleEnd: '2025-12-19', period: { start: '2025-11-22', end: '2025-11-26' } }],
  ['stale', { cycleEnd: '2025-08-28', period: { start: '2025-08-01', end: '2025-08-05' } }],
])('the seed "%s"', async (seed, lastCycle) => {
  const { home } = await load(seed);
  expect(home().homepage.lastCycle).toMatchObject(lastCycle);
});

test('without a cycle and in pregnancy mode there is no last cycle', async () => {
  const fresh = (await load('new')).home();
  expect([fresh.homepage.lastCycle, fresh.calendar.yearly]).toEqual([{}, {}]);

  const { call, home } = await load('pregnant');
  expect(home().homepage).toMatchObject({ pregnant: true, lastCycle: {} });
  call('PUT v1/users/me/pregnancy/', { pregnant: false });
  expect(home().homepage).toMatchObject({ pregnant: false, lastCycle: { cycleEnd: '2025-10-14' } });
});

test('a late period is expected from tomorrow on, until she logs it', async () => {
  const { call, home, moveTo } = await load('cycle');
  await moveTo('2026-01-20');
  const late = home();
  expect(late.homepage.lastCycle?.cycleEnd).toBe('2026-01-09');
  expect(late.homepage.cycleStatus?.extendedCycle.days).toBe(0);
  expect(late.calendar.yearly).toMatchObject({
    '2026-01-10': { type: 'REGULAR', day: 29, prediction: false },
    '2026-01-20': { type: 'REGULAR', day: 39, prediction: false },
    '2026-01-21': { type: 'PERIOD', day: 1, prediction: true },
  });

  const added = ['2026-01-18', '2026-01-19', '2026-01-20', '2026-01-21', '2026-01-22'];
  call('POST v2/period/', { added, deleted: [] });
  expect(home().homepage.lastCycle?.dates).toMatchObject({
    '2026-01-20': { type: 'PERIOD', day: 3, prediction: false },
    '2026-01-21': { type: 'PERIOD', prediction: false },
    '2026-01-22': { type: 'PERIOD', prediction: false },
    '2026-01-23': { type: 'REGULAR', prediction: true },
  });
});

test('today is the day in Tehran', async () => {
  const { home, moveTo } = await load('late');
  await moveTo('2025-12-22T20:29:00Z');
  expect(home().calendar.yearly?.['2025-12-23']?.prediction).toBe(true);
  await moveTo('2025-12-22T20:31:00Z');
  expect(home().calendar.yearly?.['2025-12-23']?.prediction).toBe(false);
});

test('a day logged alone is spotting and changes no cycle', async () => {
  const { call, home } = await load('cycle');
  const before = home();
  call('POST v2/period/', { added: ['2025-12-20'], deleted: [] });
  const spotting = { type: 'REGULAR', isSpotting: true, prediction: false, day: 8 };
  expect(home().homepage.lastCycle?.dates?.['2025-12-20']).toMatchObject(spotting);
  call('POST v2/period/', { added: [], deleted: ['2025-12-20'] });
  expect(home()).toEqual(before);
});

test('a day keeps its last record, and groups can be switched off', async () => {
  const { call, home } = await load('cycle');
  const record = () => home().calendar.yearly?.['2025-12-16']?.symptoms;
  call('POST v2/period/symptom/', { '2025-12-16': { mood: [2, 1], sleepCondition: [2], note: ['خوب'] } });
  call('POST v2/period/symptom/', { '2025-12-16': { mood: [3], sleepCondition: [2] } });
  expect(record()).toEqual({ mood: [3], sleepCondition: ['2'] });
  call('POST v2/period/symptom/', { '2025-12-16': {} });
  expect(record()).toEqual({});

  const off = () => home().homepage.symptoms?.flatMap((group) => (group.isActive ? [] : [group.key]));
  expect(off()).toEqual(['vaginal_discharges', 'sex_activity', 'fitness']);
  call('POST v2/period/symptom/settings/', { inactiveSymptoms: [2] });
  expect(off()).toEqual(['note']);
});

test('what is no day is refused', async () => {
  const { call } = await load('cycle');
  for (const day of ['2025-02-30', '1404-10-01x', '__proto__', 5])
    expect(call('POST v2/period/', { added: [day], deleted: [] })).toMatchObject({ status: 400 });
});

test('the app can write back every key that it reads', () => {
  const keys = Object.fromEntries(symptomGroups.map((group) => [group.key, group.id]));
  expect(keysToSnake(keysToCamel(keys))).toEqual(keys);
});
