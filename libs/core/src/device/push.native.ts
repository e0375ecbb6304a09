import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  DEFAULT_ACTION_IDENTIFIER,
  getLastNotificationResponse,
  type Notification,
  setNotificationHandler,
} from 'expo-notifications';
import { getFirebaseApp } from './firebase';
import { createNotificationChannel, showNotification } from './localNotification';
import { checkPermission, requestPermission } from './notificationPermission';
import type { LinkOpenHandler, PushPayload } from './pushPayload';

type NotificationData = Record<string, unknown>;

/** Firebase reports presses on its own notifications, so the listeners of expo-notifications must ignore those. */
const isFirebaseNotification = ({ request: { trigger } }: Notification) =>
  Boolean(trigger && 'type' in trigger && trigger.type === 'push');

// While the app is open, `onMessage` shows each Firebase message as a local notification. Hide the original, or the
// user would see it twice.
setNotificationHandler({
  async handleNotification(notification) {
    const isLocal = !isFirebaseNotification(notification);
    return {
      shouldShowBanner: isLocal,
      shouldShowList: isLocal,
      shouldPlaySound: isLocal,
      shouldSetBadge: false,
    };
  },
});

async function loadMessaging() {
  if (!(await getFirebaseApp())) return undefined;
  const { getMessaging, ...messaging } = await import('@react-native-firebase/messaging');
  return { ...messaging, client: getMessaging() };
}

/**
 * Reports to the server that the user pressed the notification, without waiting for the response. Returns the link to
 * open.
 */
function reportPressAndGetLink({
  url: pressReportUrl,
  payload: linkJson,
}: NotificationData): PushPayload | undefined {
  if (typeof pressReportUrl === 'string' && /^https?:\/\//i.test(pressReportUrl))
    fetch(pressReportUrl, { credentials: 'omit' }).catch(() => undefined);
  try {
    const link: unknown = JSON.parse(
      typeof linkJson === 'string' && linkJson ? linkJson : '{}',
      (_key, value) => value ?? undefined,
    );
    return link && typeof link === 'object' ? link : undefined;
  } catch {
    return undefined;
  }
}

/** Returns the last local notification that the user has pressed, if it hasn't been handled yet. */
function getUnhandledNotification() {
  const response = getLastNotificationResponse();
  return response && !isFirebaseNotification(response.notification)
    ? response.notification.request
    : undefined;
}

/** Push messages on phones. They arrive through Firebase. While the app is closed, the system shows them. */
export const PushNotification = {
  /** Functions that remove the listeners of `init`. */
  unsubscribes: [] as (() => void)[],
  /** A promise of the id of the Android notification channel. */
  channelId: createNotificationChannel(),

  async init(_environment: string, onOpen: LinkOpenHandler) {
    let isUnsubscribed = false;
    const cleanups: (() => void)[] = [];
    PushNotification.unsubscribes.push(() => {
      isUnsubscribed = true;
      for (const cleanup of cleanups) cleanup();
    });
    const openLink = (data?: NotificationData | null) => {
      const link = reportPressAndGetLink(data ?? {});
      if (link) onOpen(link);
    };

    // `getInitialNotification` handles the notification that started the app. Ignore it here, or its link would open
    // twice.
    const launchNotificationId = getUnhandledNotification()?.identifier;
    const pressSubscription = addNotificationResponseReceivedListener(
      ({ actionIdentifier, notification }) => {
        const { identifier, content } = notification.request;
        if (isFirebaseNotification(notification) || identifier === launchNotificationId) return;
        clearLastNotificationResponse();
        if (actionIdentifier === DEFAULT_ACTION_IDENTIFIER) openLink(content.data);
      },
    );
    cleanups.push(() => pressSubscription.remove());

    const messaging = await loadMessaging().catch(() => undefined);
    if (!messaging || isUnsubscribed) return;
    const { client, onMessage, onNotificationOpenedApp } = messaging;
    cleanups.push(
      onMessage(client, async ({ notification, data }) => {
        const { title, body } = notification ?? {};
        await showNotification(await PushNotification.channelId, { title, body, data: { ...data } });
      }),
      onNotificationOpenedApp(client, ({ data }) => openLink(data)),
    );
  },

  unsubscribe() {
    for (const unsubscribe of PushNotification.unsubscribes.splice(0)) unsubscribe();
  },

  requestPermission,
  checkPermission,

  /** Returns the token that the server uses to send messages to this phone. */
  async getToken(): Promise<string> {
    const messaging = await loadMessaging();
    if (!messaging) throw new Error('No push service');
    return messaging.getToken(messaging.client);
  },

  /** Returns the link of the notification that started the app. Later calls return null. */
  async getInitialNotification(): Promise<PushPayload | null> {
    const messaging = await loadMessaging().catch(() => undefined);
    // The first screen waits for this function, so an error must not stop it.
    const message = await messaging?.getInitialNotification(messaging.client).catch(() => null);
    if (message?.from) return reportPressAndGetLink(message.data ?? {}) ?? null;
    const unhandledNotification = getUnhandledNotification();
    if (!unhandledNotification) return null;
    clearLastNotificationResponse();
    return reportPressAndGetLink(unhandledNotification.content.data ?? {}) ?? null;
  },
};
