import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import { storage } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';
import axios from 'axios';
import { scheduleNotificationAsync } from 'expo-notifications';
// biome-ignore lint/correctness/useReactNativePlatformComponents: it speaks of Androids
import { AppState, PermissionsAndroid } from 'react-native';
import BackgroundFetch from 'react-native-background-fetch';
import { pollPushNotificationHeadlessTask } from './poll';

jest.mock('@mirvela/core/src/flavour', () => ({ FLAVOUR: 'test' }));
const device = { osVersion: '13' };
jest.mock('expo-device', () => ({
  get osVersion() {
    return device.osVersion;
  },
}));
const network = { isConnected: true, isInternetReachable: true };
jest.mock('expo-network', () => ({ getNetworkStateAsync: async () => network }));
// The phones' own client needs a phone.
jest.mock('axios', () => jest.requireActual('axios/dist/node/axios.cjs'));
jest.mock('react-native-background-fetch', () => ({ __esModule: true, default: { finish: jest.fn() } }));

const PATH = '/api/v1/notification/not-sent-notifications/';
const KEY = 'persist:root';

let gateway: ChildProcess;
beforeAll(async () => {
  gateway = spawn(process.execPath, ['--import', 'tsx', 'src/main.ts'], {
    cwd: join(__dirname, '../../../../gateway'),
    env: { ...process.env, PORT: '0' },
  });
  SETTINGS.gatewayProduction = await new Promise<string>((resolve) =>
    gateway.stdout?.on('data', (line) => resolve(String(line).trim())),
  );
}, 30_000);
afterAll(() => gateway.kill());

const control = async (method: string, name: string, body?: object) => {
  const address = `${SETTINGS.gatewayProduction}/_control/${name}`;
  const { data } = await axios.request({ method, url: address, data: body });
  return data;
};
const asked = async () =>
  (await control('GET', 'requests')).filter(({ path }: { path: string }) => path === PATH).length;

const sign = (auth: object) =>
  storage.setItem(KEY, JSON.stringify({ auth: JSON.stringify(auth), partner: '{"selectedPartnerId":4}' }));
const stored = async () => {
  const { auth, partner } = JSON.parse((await storage.getItem(KEY)) ?? '{}');
  expect(partner).toBe('{"selectedPartnerId":4}');
  return auth;
};

const shown = jest.mocked(scheduleNotificationAsync);
const finished = jest.mocked(BackgroundFetch.finish);
const mayShow = jest.spyOn(PermissionsAndroid, 'check');
let tokens: { access: string; refresh: string };

beforeEach(async () => {
  tokens = await control('POST', 'reset', {});
  await sign(tokens);
  device.osVersion = '13';
  Object.assign(network, { isConnected: true, isInternetReachable: true });
  AppState.currentState = 'background';
  mayShow.mockResolvedValue(true);
  jest.clearAllMocks();
});

test.each<[string, () => unknown, number]>([
  ['the app in front', () => Object.assign(AppState, { currentState: 'active' }), 0],
  ['no way to the internet', () => Object.assign(network, { isInternetReachable: false }), 0],
  ['nobody signed in', () => sign({}), 0],
  ['no permission', () => mayShow.mockResolvedValue(false), 0],
  ['Android 12', () => mayShow.mockResolvedValue(false) && Object.assign(device, { osVersion: '12' }), 1],
  [
    'Android 8.1.0',
    () => mayShow.mockResolvedValue(false) && Object.assign(device, { osVersion: '8.1.0' }),
    1,
  ],
])('with %s', async (_what, prepare, requests) => {
  await prepare();
  await pollPushNotificationHeadlessTask({ taskId: 'a' });
  expect(await asked()).toBe(requests);
  expect(finished.mock.calls).toEqual([['a']]);
});

test('what push did not bring is shown in order before the run ends', async () => {
  const order: unknown[] = [];
  shown.mockImplementation(async ({ content }) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    order.push(content.title);
    return '';
  });
  finished.mockImplementation((taskId) => void order.push(taskId));
  await pollPushNotificationHeadlessTask({ taskId: 'a' });
  expect(order).toEqual(['وقت قرص آهن است', 'دکتر رستمی پاسخ داد', 'پریود شما نزدیک است', 'a']);
  expect(shown.mock.calls[0]?.[0]).toMatchObject({
    content: {
      data: {
        payload: '{"type":"in-app","url":"/reminders"}',
        url: expect.stringMatching(/^http.*\/opened\//),
      },
    },
    trigger: { channelId: 'default' },
  });
});

test('the app finds a renewed session, and none after a refusal', async () => {
  let atEnd: Promise<string> | undefined;
  finished.mockImplementation(() => {
    atEnd = stored();
  });
  await sign({ ...tokens, access: 'expired', userId: 7 });
  await pollPushNotificationHeadlessTask({ taskId: 'a' });
  expect(shown).toHaveBeenCalledTimes(3);
  const renewed = JSON.parse((await atEnd) ?? '');
  expect(renewed).toEqual({
    access: expect.stringMatching(/\..*\./),
    refresh: expect.any(String),
    userId: 7,
  });
  expect(renewed.refresh).not.toBe(tokens.refresh);

  await control('POST', 'answers', { path: PATH, status: 401, body: {} });
  await pollPushNotificationHeadlessTask({ taskId: 'b' });
  expect(await atEnd).toBe('{}');
  expect(finished).toHaveBeenLastCalledWith('b');
});

test.each([
  ['renewed', '/api/v1/accounts/login/refresh/'],
  ['used', PATH],
])('who signs out while her session is %s stays so, and is told nothing', async (_what, path) => {
  await sign({ ...tokens, access: 'expired' });
  await control('POST', 'answers', { path, delay: 300 });
  const run = pollPushNotificationHeadlessTask({ taskId: 'a' });
  await new Promise((resolve) => setTimeout(resolve, 150));
  await sign({});
  await run;
  expect(await stored()).toBe('{}');
  expect(shown).not.toHaveBeenCalled();
});
