import type { LinkOpenHandler, PushPayload } from './pushPayload';

const isSupported = () => typeof Notification !== 'undefined';

/**
 * Some browsers show the permission dialog only after a press. If the user hasn't just pressed something, this waits
 * for the next press.
 */
function waitForPress() {
  if (navigator.userActivation?.isActive !== false) return undefined;
  return new Promise<void>((resolve) => {
    const listenerController = new AbortController();
    const finish = () => {
      listenerController.abort();
      resolve();
    };
    for (const name of ['pointerup', 'keydown'])
      window.addEventListener(name, finish, { capture: true, signal: listenerController.signal });
  });
}

/**
 * Push messages in browsers. A separate service worker shows them and sends a message to the page when the user
 * presses one.
 */
export const PushNotification = {
  /** Functions that remove the listeners of `init`. */
  unsubscribes: [] as (() => void)[],

  async init(_environment: string, onOpen: LinkOpenHandler) {
    const serviceWorkers = navigator.serviceWorker;
    if (!serviceWorkers) return;
    const handleMessage = ({ data }: MessageEvent<{ pressed?: PushPayload }>) => {
      if (data?.pressed) onOpen(data.pressed);
    };
    serviceWorkers.addEventListener('message', handleMessage);
    PushNotification.unsubscribes.push(() => serviceWorkers.removeEventListener('message', handleMessage));
  },

  unsubscribe() {
    for (const unsubscribe of PushNotification.unsubscribes.splice(0)) unsubscribe();
  },

  async requestPermission(): Promise<unknown> {
    if (!isSupported()) throw new Error('No notifications');
    if (Notification.permission === 'denied') throw new Error('Notification access denied');
    if (Notification.permission === 'default') {
      await waitForPress();
      await Notification.requestPermission();
    }
    return true;
  },

  /** Rejects if the browser doesn't support notifications. */
  checkPermission: (): Promise<boolean> =>
    isSupported() ? Promise.resolve(Notification.permission === 'granted') : Promise.reject(),

  /** Returns the token that the server uses to send messages to this browser. */
  async getToken(): Promise<string> {
    const { getToken } = await import('./pushToken');
    return getToken();
  },

  /** Always null: in browsers, pressing a notification opens the app at the URL of its link. */
  getInitialNotification: async (): Promise<PushPayload | null> => null,
};
