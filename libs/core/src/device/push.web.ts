import type { OpenHandler, PushPayload } from './pushPayload';

const isSupported = () => typeof Notification !== 'undefined';

/** Settles with her next press: some browsers ask her nothing without one. */
function nextPress() {
  if (navigator.userActivation?.isActive !== false) return undefined;
  return new Promise<void>((resolve) => {
    const pressed = new AbortController();
    const end = () => {
      pressed.abort();
      resolve();
    };
    for (const name of ['pointerup', 'keydown'])
      window.addEventListener(name, end, { capture: true, signal: pressed.signal });
  });
}

/** Push messages in browsers. A worker of their own shows them, and tells the page of a press. */
export const PushNotification = {
  unsubscribes: [] as (() => void)[],

  async init(_environment: string, onOpen: OpenHandler) {
    const workers = navigator.serviceWorker;
    if (!workers) return;
    const listen = ({ data }: MessageEvent<{ pressed?: PushPayload }>) => {
      if (data?.pressed) onOpen(data.pressed);
    };
    workers.addEventListener('message', listen);
    PushNotification.unsubscribes.push(() => workers.removeEventListener('message', listen));
  },

  unsubscribe() {
    for (const remove of PushNotification.unsubscribes.splice(0)) remove();
  },

  async requestPermission(): Promise<unknown> {
    if (!isSupported()) throw new Error('No notifications');
    if (Notification.permission === 'denied') throw new Error('Notification access denied');
    if (Notification.permission === 'default') {
      await nextPress();
      await Notification.requestPermission();
    }
    return true;
  },

  /** Whether messages may be shown. It rejects where there are none. */
  checkPermission: (): Promise<boolean> =>
    isSupported() ? Promise.resolve(Notification.permission === 'granted') : Promise.reject(),

  /** The name under which the server reaches this browser. */
  async getToken(): Promise<string> {
    const { getToken } = await import('./pushToken');
    return getToken();
  },

  /** A press opens the app at the link's own address. */
  getInitialNotification: async (): Promise<PushPayload | null> => null,
};
