import { keysToCamelCase, keysToSnakeCase } from '@mirvela/data/src/client/keyCase';
import type { HomeData } from '@mirvela/data/src/cycle/types';
import type { GatewayRequest } from '../../domain.ts';
import { TestControls } from '../../testControls.ts';
import { cycle } from './cycle.ts';
import { symptomGroups } from './symptoms.ts';

const NOON = 'T12:00:00+03:30';

async function setUp(seed: string, day = '2025-12-22') {
  const controls = new TestControls();
  const callControl = (path: string, body: unknown) =>
    controls.handle({ method: 'POST', path: `/_control/${path}`, query: {}, body });
  await callControl('reset', { seed, now: day + NOON });
  const callRoute = (route: string, body: unknown = {}) => {
    const handle = cycle.routes[route];
    if (typeof handle !== 'function') throw new Error(`No route ${route}`);
    return handle({ body } as GatewayRequest, controls.simulation.getState(cycle), controls.simulation);
  };
  return {
    callRoute,
    getHomeData: () => callRoute('GET v2/period/') as HomeData,
    moveTo: (time: string) => callControl('clock', { now: time.includes('T') ? time : time + NOON }),
  };
}

test.each([
  ['cycle', { cycleEnd: '2026-01-09', cycleNumber: 5, period: { start: '2025-12-13', end: '2025-12-17' } }],
  ['late', { cycleEnd: '2025-12-19', period: { start: '2025-11-22', end: '2025-11-26' } }],
  ['stale', { cycleEnd: '2025-08-28', period: { start: '2025-08-01', end: '2025-08-05' } }],
])('the seed "%s" has the expected last cycle', async (seed, lastCycle) => {
  const { getHomeData } = await setUp(seed);
  expect(getHomeData().homepage.lastCycle).toMatchObject(lastCycle);
});

test('a new user and a pregnant user have no last cycle', async () => {
  const newUserData = (await setUp('new')).getHomeData();
  expect([newUserData.homepage.lastCycle, newUserData.calendar.yearly]).toEqual([{}, {}]);

  const { callRoute, getHomeData } = await setUp('pregnant');
  expect(getHomeData().homepage).toMatchObject({ pregnant: true, lastCycle: {} });
  callRoute('PUT v1/users/me/pregnancy/', { pregnant: false });
  expect(getHomeData().homepage).toMatchObject({ pregnant: false, lastCycle: { cycleEnd: '2025-10-14' } });
});

test('a late period is predicted for tomorrow until the user logs it', async () => {
  const { callRoute, getHomeData, moveTo } = await setUp('cycle');
  await moveTo('2026-01-20');
  const homeData = getHomeData();
  expect(homeData.homepage.lastCycle?.cycleEnd).toBe('2026-01-09');
  expect(homeData.homepage.cycleStatus?.extendedCycle.days).toBe(0);
  expect(homeData.calendar.yearly).toMatchObject({
    '2026-01-10': { type: 'REGULAR', day: 29, prediction: false },
    '2026-01-20': { type: 'REGULAR', day: 39, prediction: false },
    '2026-01-21': { type: 'PERIOD', day: 1, prediction: true },
  });

  const added = ['2026-01-18', '2026-01-19', '2026-01-20', '2026-01-21', '2026-01-22'];
  callRoute('POST v2/period/', { added, deleted: [] });
  expect(getHomeData().homepage.lastCycle?.dates).toMatchObject({
    '2026-01-20': { type: 'PERIOD', day: 3, prediction: false },
    '2026-01-21': { type: 'PERIOD', prediction: false },
    '2026-01-22': { type: 'PERIOD', prediction: false },
    '2026-01-23': { type: 'REGULAR', prediction: true },
  });
});

test('the day changes at midnight in Tehran', async () => {
  const { getHomeData, moveTo } = await setUp('late');
  await moveTo('2025-12-22T20:29:00Z');
  expect(getHomeData().calendar.yearly?.['2025-12-23']?.prediction).toBe(true);
  await moveTo('2025-12-22T20:31:00Z');
  expect(getHomeData().calendar.yearly?.['2025-12-23']?.prediction).toBe(false);
});

test('a single day of bleeding is spotting and changes no cycle', async () => {
  const { callRoute, getHomeData } = await setUp('cycle');
  const initialData = getHomeData();
  callRoute('POST v2/period/', { added: ['2025-12-20'], deleted: [] });
  const spotting = { type: 'REGULAR', isSpotting: true, prediction: false, day: 8 };
  expect(getHomeData().homepage.lastCycle?.dates?.['2025-12-20']).toMatchObject(spotting);
  callRoute('POST v2/period/', { added: [], deleted: ['2025-12-20'] });
  expect(getHomeData()).toEqual(initialData);
});

test('a new record of symptoms replaces the previous one, and symptom groups can be switched off', async () => {
  const { callRoute, getHomeData } = await setUp('cycle');
  const getLoggedSymptoms = () => getHomeData().calendar.yearly?.['2025-12-16']?.symptoms;
  callRoute('POST v2/period/symptom/', {
    '2025-12-16': { mood: [2, 1], sleepCondition: [2], note: ['خوب'] },
  });
  callRoute('POST v2/period/symptom/', { '2025-12-16': { mood: [3], sleepCondition: [2] } });
  expect(getLoggedSymptoms()).toEqual({ mood: [3], sleepCondition: ['2'] });
  callRoute('POST v2/period/symptom/', { '2025-12-16': {} });
  expect(getLoggedSymptoms()).toEqual({});

  const getInactiveGroups = () =>
    getHomeData().homepage.symptoms?.flatMap((group) => (group.isActive ? [] : [group.key]));
  expect(getInactiveGroups()).toEqual(['vaginal_discharges', 'sex_activity', 'fitness']);
  callRoute('POST v2/period/symptom/settings/', { inactiveSymptoms: [2] });
  expect(getInactiveGroups()).toEqual(['note']);
});

test('invalid dates are rejected', async () => {
  const { callRoute } = await setUp('cycle');
  for (const day of ['2025-02-30', '1404-10-01x', '__proto__', 5])
    expect(callRoute('POST v2/period/', { added: [day], deleted: [] })).toMatchObject({ status: 400 });
});

test('the keys of all symptom groups survive the conversion to camelCase and back', () => {
  const keys = Object.fromEntries(symptomGroups.map((group) => [group.key, group.id]));
  expect(keysToSnakeCase(keysToCamelCase(keys))).toEqual(keys);
});
