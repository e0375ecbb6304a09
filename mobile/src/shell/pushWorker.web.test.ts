import { readFileSync } from 'node:fs';
import { join } from 'node:path';

type Listener = (event: object) => void;

/** Runs the push service worker in a mocked browser. Returns what it has shown, opened and fetched. */
function startWorker(openPages: object[] = []) {
  const listeners: Record<string, Listener> = {};
  const notifications: { title: string; data: object; [option: string]: unknown }[] = [];
  const openedUrls: string[] = [];
  const fetchedUrls: unknown[] = [];
  const self = {
    location: 'https://app.mirvela.app/firebase-messaging-sw.js?env=production',
    addEventListener: (eventName: string, listener: Listener) =>
      Object.assign(listeners, { [eventName]: listener }),
    registration: {
      showNotification: async (title: string, options: { data: object }) =>
        notifications.push({ title, ...options }),
    },
    clients: {
      matchAll: async () => openPages,
      openWindow: async (url: string) => openedUrls.push(String(url)),
    },
  };
  const script = readFileSync(join(__dirname, '../../public/firebase-messaging-sw.js'), 'utf8');
  new Function('self', 'fetch', script)(self, async (url: string) => fetchedUrls.push(url));

  const dispatchEvent = async (eventName: string, event: object) => {
    let pendingWork: unknown;
    const waitUntil = (promise: unknown) => {
      pendingWork = promise;
    };
    listeners[eventName]?.({ ...event, waitUntil });
    await pendingWork;
  };
  return {
    notifications,
    openedUrls,
    fetchedUrls,
    push: (message: unknown) =>
      dispatchEvent('push', {
        data: { text: () => (typeof message === 'string' ? message : JSON.stringify(message)) },
      }),
    pressNotification: () =>
      dispatchEvent('notificationclick', { notification: { data: notifications.at(-1)?.data, close() {} } }),
  };
}

const TRACKING_URL = 'https://mirvela.app/opened/7';
const notification = { title: 'از پیام', body: 'متن پیام' };

test.each<[string, unknown, object, string]>([
  [
    'from the link, if it has its own texts',
    { notification, data: { payload: '{"title":"","body":"از پیوند","url":"/home"}', title: 'از داده' } },
    { title: '', body: 'از پیوند' },
    '/home',
  ],
  [
    'from the notification, with a link in `custom_attributes`',
    { notification, data: { payload: '', custom_attributes: '{"url":"/chat/4?from=push"}' } },
    notification,
    '/chat/4?from=push',
  ],
  [
    'and pictures from the data',
    { notification, data: { title: 'از داده', icon: 'i.png', image: 'm.png' } },
    { title: 'از داده', icon: 'i.png', image: 'm.png' },
    '/',
  ],
  [
    'from the notification, if the link is invalid',
    { notification, data: { payload: '{' } },
    { ...notification, icon: 'https://app.mirvela.app/images/notification.png' },
    '/',
  ],
  ['that are empty, if the message is no JSON', 'no JSON', { title: '' }, '/'],
  [
    'from the notification, with an external URL that is opened as a path of the app',
    { notification, data: { payload: '{"url":"//pay.example/x"}' } },
    notification,
    '/pay.example/x',
  ],
])('a push message shows texts %s', async (_what, message, expectedNotification, expectedPath) => {
  const worker = startWorker();
  await worker.push(message);
  expect(worker.notifications).toEqual([expect.objectContaining(expectedNotification)]);
  await worker.pressNotification();
  expect(worker.openedUrls).toEqual([`https://app.mirvela.app${expectedPath}`]);
});

test('an external link opens in a new tab, and an in-app link opens in the open app', async () => {
  const page = { frameType: 'top-level', postMessage: jest.fn(), focus: jest.fn() };
  const worker = startWorker([{ frameType: 'nested' }, page]);
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  const sendAndPress = async (link: object) => {
    await worker.push({ data: { payload: JSON.stringify(link), url: TRACKING_URL } });
    await worker.pressNotification();
  };
  await sendAndPress({ type: 'external', url: 'https://mirvela.app/' });
  expect(worker.openedUrls).toEqual(['https://mirvela.app/']);
  expect(page.postMessage).not.toHaveBeenCalled();

  const link = { type: 'in-app', url: '/reminders', navigationType: 'replace' };
  await sendAndPress(link);
  expect(page.postMessage.mock.calls).toEqual([[{ pressed: link }]]);
  expect(page.focus).toHaveBeenCalled();
  expect(worker.fetchedUrls).toEqual([TRACKING_URL, TRACKING_URL]);
  expect(worker.openedUrls).toHaveLength(1);
});
