import * as Notifications from 'expo-notifications';
import { addNotificationResponseReceivedListener, clearLastNotificationResponse } from 'expo-notifications';
import { PushNotification } from './push.native';

type Told = (message: object) => Promise<void> | void;
const mockFirebase = { messages: new Set<Told>(), presses: new Set<Told>(), initial: null as object | null };
const mockListen = (listeners: Set<Told>) => (_client: object, listener: Told) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
jest.mock('@react-native-firebase/app', () => ({ getApps: () => [{}] }));
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => ({}),
  onMessage: mockListen(mockFirebase.messages),
  onNotificationOpenedApp: mockListen(mockFirebase.presses),
  getInitialNotification: async () => mockFirebase.initial,
}));

const LINK = { type: 'in-app', url: '/reminders' };
const DATA = { payload: JSON.stringify(LINK), url: 'https://mirvela.app/opened/7' };

/** A press as the system tells of it. */
const press = (identifier: string, data: object, type = 'channel') =>
  ({
    actionIdentifier: Notifications.DEFAULT_ACTION_IDENTIFIER,
    notification: { request: { identifier, content: { data }, trigger: { type } } },
  }) as unknown as Notifications.NotificationResponse;

const last = jest.mocked(Notifications.getLastNotificationResponse);
const presses = jest.mocked(addNotificationResponseReceivedListener);
const opened = jest.fn();
const asked = jest.fn(async () => new Response());

beforeEach(() => {
  globalThis.fetch = asked;
  last.mockReturnValue(null);
  jest.mocked(clearLastNotificationResponse).mockImplementation(() => void last.mockReturnValue(null));
  mockFirebase.initial = null;
  PushNotification.unsubscribe();
  jest.clearAllMocks();
});

test('a message while the app is open is shown once, and its press opens what it is about', async () => {
  await PushNotification.init('production', opened);
  const notification = { title: 'قرص آهن', body: 'بعد از صبحانه' };
  for (const tell of mockFirebase.messages) await tell({ notification, data: DATA });
  expect(jest.mocked(Notifications.scheduleNotificationAsync).mock.calls).toEqual([
    [expect.objectContaining({ content: expect.objectContaining({ ...notification, data: DATA }) })],
  ]);

  const [tellPress] = presses.mock.calls[0] ?? [];
  tellPress?.(press('a', DATA));
  expect(opened.mock.calls).toEqual([[LINK]]);
  expect(asked.mock.calls).toEqual([[DATA.url, { credentials: 'omit' }]]);
  // Firebase tells of its own.
  tellPress?.(press('b', DATA, 'push'));
  tellPress?.(press('c', { payload: '{' }));
  expect(opened).toHaveBeenCalledTimes(1);
  for (const tell of mockFirebase.presses) tell({ data: DATA });
  expect(opened).toHaveBeenCalledTimes(2);
});

test('the press that starts the app opens the first screen alone', async () => {
  const starting = press('a', DATA);
  last.mockReturnValue(starting);
  await PushNotification.init('production', opened);
  presses.mock.calls[0]?.[0](starting);
  expect(await PushNotification.getInitialNotification()).toEqual(LINK);
  expect(await PushNotification.getInitialNotification()).toBeNull();
  expect(opened).not.toHaveBeenCalled();
  expect(asked).toHaveBeenCalledTimes(1);

  mockFirebase.initial = { from: '1', data: { payload: '{' } };
  expect(await PushNotification.getInitialNotification()).toBeNull();
});

test('who has left while it began hears nothing', async () => {
  const begun = PushNotification.init('production', opened);
  PushNotification.unsubscribe();
  await begun;
  expect([...mockFirebase.messages, ...mockFirebase.presses]).toEqual([]);
});
