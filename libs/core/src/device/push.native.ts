import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  DEFAULT_ACTION_IDENTIFIER,
  getLastNotificationResponse,
  type Notification,
  setNotificationHandler,
} from 'expo-notifications';
import { firebaseApp } from './firebase';
import { createNotificationChannel, showNotification } from './localNotification';
import { checkPermission, requestPermission } from './notificationPermission';
import type { OpenHandler, PushPayload } from './pushPayload';

type Data = Record<string, unknown>;

/** Firebase tells of these itself. */
const isRemote = ({ request: { trigger } }: Notification) =>
  Boolean(trigger && 'type' in trigger && trigger.type === 'push');

// While the app is open, a message of Firebase's is shown once, as a notification of our own.
setNotificationHandler({
  async handleNotification(notification) {
    const shows = !isRemote(notification);
    return {
      shouldShowBanner: shows,
      shouldShowList: shows,
      shouldPlaySound: shows,
      shouldSetBadge: false,
    };
  },
});

async function openMessaging() {
  if (!(await firebaseApp())) return undefined;
  const { getMessaging, ...messaging } = await import('@react-native-firebase/messaging');
  return { ...messaging, client: getMessaging() };
}

/** Counts the press, and returns what the message is about. Nobody waits for the count. */
function open({ url, payload }: Data): PushPayload | undefined {
  if (typeof url === 'string' && /^https?:\/\//i.test(url))
    fetch(url, { credentials: 'omit' }).catch(() => undefined);
  try {
    const link: unknown = JSON.parse(
      typeof payload === 'string' && payload ? payload : '{}',
      (_key, part) => part ?? undefined,
    );
    return link && typeof link === 'object' ? link : undefined;
  } catch {
    return undefined;
  }
}

/** A notification of ours that she has pressed and that has opened nothing yet. */
function pressed() {
  const response = getLastNotificationResponse();
  return response && !isRemote(response.notification) ? response.notification.request : undefined;
}

/** Push messages on phones. Firebase brings them; the system shows them while the app is closed. */
export const PushNotification = {
  unsubscribes: [] as (() => void)[],
  channelId: createNotificationChannel(),

  async init(_environment: string, onOpen: OpenHandler) {
    let isOver = false;
    const stops: (() => void)[] = [];
    PushNotification.unsubscribes.push(() => {
      isOver = true;
      for (const stop of stops) stop();
    });
    const tell = (data?: Data | null) => {
      const link = open(data ?? {});
      if (link) onOpen(link);
    };

    // What has started the app opens with the first screen.
    const launching = pressed()?.identifier;
    const presses = addNotificationResponseReceivedListener(({ actionIdentifier, notification }) => {
      const { identifier, content } = notification.request;
      if (isRemote(notification) || identifier === launching) return;
      clearLastNotificationResponse();
      if (actionIdentifier === DEFAULT_ACTION_IDENTIFIER) tell(content.data);
    });
    stops.push(() => presses.remove());

    const messaging = await openMessaging().catch(() => undefined);
    if (!messaging || isOver) return;
    const { client, onMessage, onNotificationOpenedApp } = messaging;
    stops.push(
      onMessage(client, async ({ notification, data }) => {
        const { title, body } = notification ?? {};
        await showNotification(await PushNotification.channelId, { title, body, data: { ...data } });
      }),
      onNotificationOpenedApp(client, ({ data }) => tell(data)),
    );
  },

  unsubscribe() {
    for (const remove of PushNotification.unsubscribes.splice(0)) remove();
  },

  requestPermission,
  checkPermission,

  /** The name under which the server reaches this phone. */
  async getToken(): Promise<string> {
    const messaging = await openMessaging();
    if (!messaging) throw new Error('No push service');
    return messaging.getToken(messaging.client);
  },

  /** What the notification is about that has started the app. It is given out once. */
  async getInitialNotification(): Promise<PushPayload | null> {
    const messaging = await openMessaging().catch(() => undefined);
    // The first screen waits for this.
    const message = await messaging?.getInitialNotification(messaging.client).catch(() => null);
    if (message?.from) return open(message.data ?? {}) ?? null;
    const request = pressed();
    if (!request) return null;
    clearLastNotificationResponse();
    return open(request.content.data ?? {}) ?? null;
  },
};
