import { expect, type Page } from '@playwright/test';

const NAME = 'firebase-messaging-sw.js';

/** What the worker finds around it. */
type Around = {
  registration: ServiceWorkerRegistration;
  dispatchEvent: (event: Event) => boolean;
  /** Settles when the next notification is in sight. */
  shown?: Promise<unknown>;
  NotificationEvent: new (name: string, init: { notification?: Notification }) => Event;
};

/** Lets the page show notifications. It has to be asked for before the page opens. */
export const allowNotifications = (page: Page) => page.context().grantPermissions(['notifications']);

async function workerOf(page: Page) {
  const find = () =>
    page
      .context()
      .serviceWorkers()
      .find((worker) => worker.url().includes(NAME));
  await expect.poll(() => Boolean(find())).toBe(true);
  return find() as NonNullable<ReturnType<typeof find>>;
}

/** Sends a message as the push service does. Returns the notifications that are then in sight. */
export async function sendPush(page: Page, message: object) {
  const worker = await workerOf(page);
  const session = await page.context().newCDPSession(page);
  const registered = new Promise<string>((resolve) =>
    session.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      const own = registrations.find(({ scopeURL }) => scopeURL.includes('push-scope'));
      if (own) resolve(own.registrationId);
    }),
  );
  await session.send('ServiceWorker.enable');
  // Who asks the browser for its notifications while it puts one up makes it forget that one.
  await worker.evaluate(() => {
    const around = self as unknown as Around;
    const { registration } = around;
    const show = ServiceWorkerRegistration.prototype.showNotification.bind(registration);
    around.shown = new Promise((resolve) => {
      registration.showNotification = async (...given) => {
        await show(...given);
        resolve(undefined);
      };
    });
  });
  const { origin } = new URL(page.url());
  const data = JSON.stringify(message);
  await session.send('ServiceWorker.deliverPushMessage', { origin, registrationId: await registered, data });
  return worker.evaluate(async () => {
    const { registration, shown } = self as unknown as Around;
    await shown;
    return (await registration.getNotifications()).map(({ title, body }) => ({ title, body }));
  });
}

/** Presses the notification that is in sight. */
export const clickNotification = async (page: Page) =>
  (await workerOf(page)).evaluate(async () => {
    const worker = self as unknown as Around;
    const [notification] = await worker.registration.getNotifications();
    const press = new worker.NotificationEvent('notificationclick', { notification });
    // Only the browser's own events can be prolonged.
    Object.defineProperty(press, 'waitUntil', { value: () => undefined });
    worker.dispatchEvent(press);
  });
