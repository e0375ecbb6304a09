import { readFileSync } from 'node:fs';
import { join } from 'node:path';

type Listener = (event: object) => void;

/** The push worker, and what it does to the browser around it. */
function start(pages: object[] = []) {
  const listeners: Record<string, Listener> = {};
  const shown: { title: string; data: object; [option: string]: unknown }[] = [];
  const opened: string[] = [];
  const asked: unknown[] = [];
  const self = {
    location: 'https://app.mirvela.app/firebase-messaging-sw.js?env=production',
    addEventListener: (name: string, listener: Listener) => Object.assign(listeners, { [name]: listener }),
    registration: {
      showNotification: async (title: string, options: { data: object }) => shown.push({ title, ...options }),
    },
    clients: { matchAll: async () => pages, openWindow: async (url: string) => opened.push(String(url)) },
  };
  const script = readFileSync(join(__dirname, '../../public/firebase-messaging-sw.js'), 'utf8');
  new Function('self', 'fetch', script)(self, async (url: string) => asked.push(url));

  const tell = async (name: string, event: object) => {
    let done: unknown;
    const waitUntil = (work: unknown) => {
      done = work;
    };
    listeners[name]?.({ ...event, waitUntil });
    await done;
  };
  return {
    shown,
    opened,
    asked,
    push: (message: unknown) =>
      tell('push', {
        data: { text: () => (typeof message === 'string' ? message : JSON.stringify(message)) },
      }),
    press: () => tell('notificationclick', { notification: { data: shown.at(-1)?.data, close() {} } }),
  };
}

const TRACKING = 'https://mirvela.app/opened/7';
const notification = { title: 'از پیام', body: 'متن پیام' };

test.each<[string, unknown, object, string]>([
  [
    'of the link before those of the message',
    { notification, data: { payload: '{"title":"","body":"از پیوند","url":"/home"}', title: 'از داده' } },
    { title: '', body: 'از پیوند' },
    '/home',
  ],
  [
    'of the message, with the other name of its link',
    { notification, data: { payload: '', custom_attributes: '{"url":"/chat/4?from=push"}' } },
    notification,
    '/chat/4?from=push',
  ],
  [
    'and pictures of the data',
    { notification, data: { title: 'از داده', icon: 'i.png', image: 'm.png' } },
    { title: 'از داده', icon: 'i.png', image: 'm.png' },
    '/',
  ],
  [
    'without a link that can be read',
    { notification, data: { payload: '{' } },
    { ...notification, icon: 'https://app.mirvela.app/images/notification.png' },
    '/',
  ],
  ['of nothing that can be read', 'no JSON', { title: '' }, '/'],
  [
    'with an address in the place of a path',
    { notification, data: { payload: '{"url":"//pay.example/x"}' } },
    notification,
    '/pay.example/x',
  ],
])('texts %s', async (_what, message, expected, path) => {
  const worker = start();
  await worker.push(message);
  expect(worker.shown).toEqual([expect.objectContaining(expected)]);
  await worker.press();
  expect(worker.opened).toEqual([`https://app.mirvela.app${path}`]);
});

test('an outside address opens in a tab of its own, also while the app is open', async () => {
  const page = { frameType: 'top-level', postMessage: jest.fn(), focus: jest.fn() };
  const worker = start([{ frameType: 'nested' }, page]);
  jest.spyOn(console, 'info').mockImplementation(() => undefined);
  const send = async (link: object) => {
    await worker.push({ data: { payload: JSON.stringify(link), url: TRACKING } });
    await worker.press();
  };
  await send({ type: 'external', url: 'https://mirvela.app/' });
  expect(worker.opened).toEqual(['https://mirvela.app/']);
  expect(page.postMessage).not.toHaveBeenCalled();

  const link = { type: 'in-app', url: '/reminders', navigationType: 'replace' };
  await send(link);
  expect(page.postMessage.mock.calls).toEqual([[{ pressed: link }]]);
  expect(page.focus).toHaveBeenCalled();
  expect(worker.asked).toEqual([TRACKING, TRACKING]);
  expect(worker.opened).toHaveLength(1);
});
