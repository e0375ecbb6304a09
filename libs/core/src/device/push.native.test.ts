import * as Notifications from 'expo-notifications';
import { addNotificationResponseReceivedListener, clearLastNotificationResponse } from 'expo-notifications';
import { PushNotification } from './push.native';

type MessageListener = (message: object) => Promise<void> | void;
const mockFirebase = {
  messageListeners: new Set<MessageListener>(),
  pressListeners: new Set<MessageListener>(),
  initialMessage: null as object | null,
};
const mockSubscribe = (listeners: Set<MessageListener>) => (_client: object, listener: MessageListener) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
jest.mock('@react-native-firebase/app', () => ({ getApps: () => [{}] }));
jest.mock('@react-native-firebase/messaging', () => ({
  getMessaging: () => ({}),
  onMessage: mockSubscribe(mockFirebase.messageListeners),
  onNotificationOpenedApp: mockSubscribe(mockFirebase.pressListeners),
  getInitialNotification: async () => mockFirebase.initialMessage,
}));

const LINK = { type: 'in-app', url: '/reminders' };
const NOTIFICATION_DATA = { payload: JSON.stringify(LINK), url: 'https://mirvela.app/opened/7' };

/** The event that expo-notifications sends when the user presses a notification. */
const createPressEvent = (identifier: string, data: object, type = 'channel') =>
  ({
    actionIdentifier: Notifications.DEFAULT_ACTION_IDENTIFIER,
    notification: { request: { identifier, content: { data }, trigger: { type } } },
  }) as unknown as Notifications.NotificationResponse;

const getLastPress = jest.mocked(Notifications.getLastNotificationResponse);
const addPressListener = jest.mocked(addNotificationResponseReceivedListener);
const onOpen = jest.fn();
const mockFetch = jest.fn(async () => new Response());

beforeEach(() => {
  globalThis.fetch = mockFetch;
  getLastPress.mockReturnValue(null);
  jest
    .mocked(clearLastNotificationResponse)
    .mockImplementation(() => void getLastPress.mockReturnValue(null));
  mockFirebase.initialMessage = null;
  PushNotification.unsubscribe();
  jest.clearAllMocks();
});

test('a message that arrives while the app is open is shown once, and pressing it opens its link', async () => {
  await PushNotification.init('production', onOpen);
  const notification = { title: 'قرص آهن', body: 'بعد از صبحانه' };
  for (const notify of mockFirebase.messageListeners) await notify({ notification, data: NOTIFICATION_DATA });
  expect(jest.mocked(Notifications.scheduleNotificationAsync).mock.calls).toEqual([
    [
      expect.objectContaining({
        content: expect.objectContaining({ ...notification, data: NOTIFICATION_DATA }),
      }),
    ],
  ]);

  const [notifyPress] = addPressListener.mock.calls[0] ?? [];
  notifyPress?.(createPressEvent('a', NOTIFICATION_DATA));
  expect(onOpen.mock.calls).toEqual([[LINK]]);
  expect(mockFetch.mock.calls).toEqual([[NOTIFICATION_DATA.url, { credentials: 'omit' }]]);
  // This press is on a notification from Firebase. `pressListeners` report it, so this listener must ignore it.
  notifyPress?.(createPressEvent('b', NOTIFICATION_DATA, 'push'));
  // This one opens nothing, because its payload isn't valid JSON.
  notifyPress?.(createPressEvent('c', { payload: '{' }));
  expect(onOpen).toHaveBeenCalledTimes(1);
  for (const notify of mockFirebase.pressListeners) notify({ data: NOTIFICATION_DATA });
  expect(onOpen).toHaveBeenCalledTimes(2);
});

test('the press that starts the app is returned by getInitialNotification and not passed to onOpen', async () => {
  const launchPress = createPressEvent('a', NOTIFICATION_DATA);
  getLastPress.mockReturnValue(launchPress);
  await PushNotification.init('production', onOpen);
  addPressListener.mock.calls[0]?.[0](launchPress);
  expect(await PushNotification.getInitialNotification()).toEqual(LINK);
  expect(await PushNotification.getInitialNotification()).toBeNull();
  expect(onOpen).not.toHaveBeenCalled();
  expect(mockFetch).toHaveBeenCalledTimes(1);

  mockFirebase.initialMessage = { from: '1', data: { payload: '{' } };
  expect(await PushNotification.getInitialNotification()).toBeNull();
});

test('unsubscribing during init leaves no listeners', async () => {
  const initialization = PushNotification.init('production', onOpen);
  PushNotification.unsubscribe();
  await initialization;
  expect([...mockFirebase.messageListeners, ...mockFirebase.pressListeners]).toEqual([]);
});
