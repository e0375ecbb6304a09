/*
 * Tests the background poll against a real gateway process, with only the device side mocked. The
 * gateway is started once, and its control endpoints reset it, prepare answers and list the
 * requests it received. Before each test, the session, the device state and the mocks return to a
 * state in which polling is allowed. The tests then change single conditions and check requests,
 * shown notifications, stored tokens and the moment at which the task finishes.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';
import { storage } from '@mirvela/core';
import { SETTINGS } from '@mirvela/core/src/settings';
import axios from 'axios';
import { scheduleNotificationAsync } from 'expo-notifications';
// biome-ignore lint/correctness/useReactNativePlatformComponents: only Android has this permission
import { AppState, PermissionsAndroid } from 'react-native';
import BackgroundFetch from 'react-native-background-fetch';
import { pollPushNotificationHeadlessTask } from './poll';

jest.mock('@mirvela/core/src/buildType', () => ({ BUILD_TYPE: 'test' }));
/**
 * Mutable, and read through a getter below, so that a test can change the version after the
 * modules are loaded.
 */
const device = { osVersion: '13' };
jest.mock('expo-device', () => ({
  get osVersion() {
    return device.osVersion;
  },
}));
/**
 * The mock returns this same object on each call, so tests change its fields instead of replacing
 * it.
 */
const network = { isConnected: true, isInternetReachable: true };
jest.mock('expo-network', () => ({ getNetworkStateAsync: async () => network }));
// In this test, `axios` would resolve to its React Native build, which only works on a phone.
jest.mock('axios', () => jest.requireActual('axios/dist/node/axios.cjs'));
jest.mock('react-native-background-fetch', () => ({ __esModule: true, default: { finish: jest.fn() } }));

const POLLING_PATH = '/api/v1/notification/not-sent-notifications/';
const STORAGE_KEY = 'persist:root';

let gateway: ChildProcess;
beforeAll(async () => {
  // Port 0 lets the system pick a free port, so the test can't collide with another server.
  gateway = spawn(process.execPath, ['--import', 'tsx', 'src/main.ts'], {
    cwd: join(__dirname, '../../../../gateway'),
    env: { ...process.env, PORT: '0' },
  });
  // The first output of the gateway is taken as its URL. Later output calls `resolve` again, which
  // has no effect on a settled promise.
  SETTINGS.productionApiUrl = await new Promise<string>((resolve) =>
    gateway.stdout?.on('data', (line) => resolve(String(line).trim())),
  );
}, 30_000);
afterAll(() => gateway.kill());

const controlGateway = async (method: string, name: string, body?: object) => {
  const url = `${SETTINGS.productionApiUrl}/_control/${name}`;
  const { data } = await axios.request({ method, url, data: body });
  return data;
};
/**
 * Counts only requests to the polling path, so that control calls and token refreshes don't
 * distort the result.
 */
const countPollingRequests = async () =>
  (await controlGateway('GET', 'requests')).filter(({ path }: { path: string }) => path === POLLING_PATH)
    .length;

/**
 * Each slice is a JSON string inside the outer JSON, so the session is serialised twice. The
 * partner slice represents other stored state that polling must not change.
 */
const storeSession = (auth: object) =>
  storage.setItem(
    STORAGE_KEY,
    JSON.stringify({ auth: JSON.stringify(auth), partner: '{"selectedPartnerId":4}' }),
  );
/**
 * Checks on every read that the partner slice is intact. The result is still a JSON string, so an
 * empty session reads as '{}'.
 */
const readStoredAuth = async () => {
  const { auth, partner } = JSON.parse((await storage.getItem(STORAGE_KEY)) ?? '{}');
  expect(partner).toBe('{"selectedPartnerId":4}');
  return auth;
};

const showNotificationMock = jest.mocked(scheduleNotificationAsync);
const finishTaskMock = jest.mocked(BackgroundFetch.finish);
const checkPermissionMock = jest.spyOn(PermissionsAndroid, 'check');
let tokens: { access: string; refresh: string };

// The reset must come first, because it returns the tokens that are then stored as the session.
beforeEach(async () => {
  tokens = await controlGateway('POST', 'reset', {});
  await storeSession(tokens);
  device.osVersion = '13';
  Object.assign(network, { isConnected: true, isInternetReachable: true });
  AppState.currentState = 'background';
  checkPermissionMock.mockResolvedValue(true);
  // Clears the recorded calls but keeps the implementations, so the permission granted above still
  // applies.
  jest.clearAllMocks();
});

// Each row starts from a state that allows polling and gives the expected number of requests. In
// the Android 12 and 8.1.0 rows, `mockResolvedValue` returns the mock, which is truthy, so the
// part after `&&` runs too and changes the version.
test.each<[string, () => unknown, number]>([
  ['the app is in the foreground', () => Object.assign(AppState, { currentState: 'active' }), 0],
  ['the device is offline', () => Object.assign(network, { isInternetReachable: false }), 0],
  ['nobody is signed in', () => storeSession({}), 0],
  ['notifications are not permitted', () => checkPermissionMock.mockResolvedValue(false), 0],
  [
    'Android 12 needs no permission',
    () => checkPermissionMock.mockResolvedValue(false) && Object.assign(device, { osVersion: '12' }),
    1,
  ],
  [
    'Android 8.1.0 needs no permission',
    () => checkPermissionMock.mockResolvedValue(false) && Object.assign(device, { osVersion: '8.1.0' }),
    1,
  ],
])(
  'requests are sent only if a notification could be shown: %s',
  async (_description, arrange, expectedCount) => {
    await arrange();
    await pollPushNotificationHeadlessTask({ taskId: 'a' });
    expect(await countPollingRequests()).toBe(expectedCount);
    // The task must be finished exactly once, even when the poll stops early without a request.
    expect(finishTaskMock.mock.calls).toEqual([['a']]);
  },
);

test('notifications that push did not deliver are shown in order before the task finishes', async () => {
  const events: unknown[] = [];
  // The delay exposes a missing `await`: if the poll didn't wait for each notification, 'a' would
  // be recorded before the titles.
  showNotificationMock.mockImplementation(async ({ content }) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    events.push(content.title);
    return '';
  });
  finishTaskMock.mockImplementation((taskId) => void events.push(taskId));
  await pollPushNotificationHeadlessTask({ taskId: 'a' });
  expect(events).toEqual(['وقت قرص آهن است', 'دکتر رستمی پاسخ داد', 'پریود شما نزدیک است', 'a']);
  // The payload must arrive as a JSON string, because the poll serialises it. The other data
  // fields are passed on as they are.
  expect(showNotificationMock.mock.calls[0]?.[0]).toMatchObject({
    content: {
      data: {
        payload: '{"type":"in-app","url":"/reminders"}',
        url: expect.stringMatching(/^http.*\/opened\//),
      },
    },
    trigger: { channelId: 'default' },
  });
});

test('refreshed tokens are stored before the task finishes, and removed if the server rejects them', async () => {
  let authWhenFinished: Promise<string> | undefined;
  // Starts reading the storage at the moment the task finishes. A read after the poll would also
  // pass if the tokens were stored too late.
  finishTaskMock.mockImplementation(() => {
    authWhenFinished = readStoredAuth();
  });
  // The invalid access token forces a refresh. `userId` shows that the other session fields
  // survive the token update.
  await storeSession({ ...tokens, access: 'expired', userId: 7 });
  await pollPushNotificationHeadlessTask({ taskId: 'a' });
  expect(showNotificationMock).toHaveBeenCalledTimes(3);
  const refreshedAuth = JSON.parse((await authWhenFinished) ?? '');
  expect(refreshedAuth).toEqual({
    access: expect.stringMatching(/\..*\./),
    refresh: expect.any(String),
    userId: 7,
  });
  expect(refreshedAuth.refresh).not.toBe(tokens.refresh);

  // Now the gateway answers the poll itself with 401, so the stored session must become empty.
  await controlGateway('POST', 'answers', { path: POLLING_PATH, status: 401, body: {} });
  await pollPushNotificationHeadlessTask({ taskId: 'b' });
  expect(await authWhenFinished).toBe('{}');
  expect(finishTaskMock).toHaveBeenLastCalledWith('b');
});

// Each row delays one of the two requests by 300 ms. The sign-out after 150 ms therefore happens
// while that request is still running.
test.each([
  ['refreshed', '/api/v1/accounts/login/refresh/'],
  ['used', POLLING_PATH],
])(
  'a user who signs out while the session is being %s stays signed out and gets no notifications',
  async (_description, path) => {
    await storeSession({ ...tokens, access: 'expired' });
    await controlGateway('POST', 'answers', { path, delay: 300 });
    // Not awaited yet, because the sign-out below has to happen during the poll.
    const polling = pollPushNotificationHeadlessTask({ taskId: 'a' });
    await new Promise((resolve) => setTimeout(resolve, 150));
    await storeSession({});
    await polling;
    // Tokens that arrive after the sign-out must not overwrite the empty session.
    expect(await readStoredAuth()).toBe('{}');
    expect(showNotificationMock).not.toHaveBeenCalled();
  },
);
