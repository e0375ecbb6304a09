import { expect, type Page } from '@playwright/test';

const WORKER_FILE = 'firebase-messaging-sw.js';

/** The global scope of the service worker. */
type WorkerScope = {
  registration: ServiceWorkerRegistration;
  dispatchEvent: (event: Event) => boolean;
  /** Resolves when the browser has shown the next notification. */
  nextNotificationPromise?: Promise<unknown>;
  NotificationEvent: new (name: string, init: { notification?: Notification }) => Event;
};

/** Grants the permission to show notifications. Call it before the page opens. */
export const allowNotifications = (page: Page) => page.context().grantPermissions(['notifications']);

async function getPushWorker(page: Page) {
  const findWorker = () =>
    page
      .context()
      .serviceWorkers()
      .find((worker) => worker.url().includes(WORKER_FILE));
  await expect.poll(() => Boolean(findWorker())).toBe(true);
  return findWorker() as NonNullable<ReturnType<typeof findWorker>>;
}

/** Delivers a push message to the service worker and returns all notifications that the browser then shows. */
export async function sendPush(page: Page, message: object) {
  const worker = await getPushWorker(page);
  const devtools = await page.context().newCDPSession(page);
  const registrationId = new Promise<string>((resolve) =>
    devtools.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      const pushRegistration = registrations.find(({ scopeURL }) => scopeURL.includes('push-scope'));
      if (pushRegistration) resolve(pushRegistration.registrationId);
    }),
  );
  await devtools.send('ServiceWorker.enable');
  // Wait until `showNotification` has finished before `getNotifications` is called. Otherwise Chromium loses the
  // notification that it is about to show.
  await worker.evaluate(() => {
    const workerScope = self as unknown as WorkerScope;
    const { registration } = workerScope;
    const showNotification = ServiceWorkerRegistration.prototype.showNotification.bind(registration);
    workerScope.nextNotificationPromise = new Promise((resolve) => {
      registration.showNotification = async (...notificationArguments) => {
        await showNotification(...notificationArguments);
        resolve(undefined);
      };
    });
  });
  const { origin } = new URL(page.url());
  const data = JSON.stringify(message);
  await devtools.send('ServiceWorker.deliverPushMessage', {
    origin,
    registrationId: await registrationId,
    data,
  });
  return worker.evaluate(async () => {
    const { registration, nextNotificationPromise } = self as unknown as WorkerScope;
    await nextNotificationPromise;
    return (await registration.getNotifications()).map(({ title, body }) => ({ title, body }));
  });
}

/** Clicks the first notification. Playwright can't do that, because the operating system draws notifications. */
export const clickNotification = async (page: Page) =>
  (await getPushWorker(page)).evaluate(async () => {
    const workerScope = self as unknown as WorkerScope;
    const [notification] = await workerScope.registration.getNotifications();
    const clickEvent = new workerScope.NotificationEvent('notificationclick', { notification });
    // `waitUntil` throws an error for events that a script has created, so replace it.
    Object.defineProperty(clickEvent, 'waitUntil', { value: () => undefined });
    workerScope.dispatchEvent(clickEvent);
  });
