import { expect, type Page } from '@playwright/test';

const NAME = 'firebase-messaging-sw.js';

/** What the worker finds around it. */
type Around = {
  registration: ServiceWorkerRegistration;
  dispatchEvent: (event: Event) => boolean;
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

/** Sends a message as the push service does. Answers the notifications that are then in sight. */
export async function push(page: Page, message: object) {
  const worker = await workerOf(page);
  const session = await page.context().newCDPSession(page);
  const registered = new Promise<string>((resolve) =>
    session.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
      const own = registrations.find(({ scopeURL }) => scopeURL.includes('push-scope'));
      if (own) resolve(own.registrationId);
    }),
  );
  await session.send('ServiceWorker.enable');
  const { origin } = new URL(page.url());
  const data = JSON.stringify(message);
  await session.send('ServiceWorker.deliverPushMessage', { origin, registrationId: await registered, data });
  const shown = () =>
    worker.evaluate(async () => {
      const { registration } = self as unknown as Around;
      return (await registration.getNotifications()).map(({ title, body }) => ({ title, body }));
    });
  await expect.poll(async () => (await shown()).length).toBeGreaterThan(0);
  return shown();
}

/** Presses the notification that is in sight. */
export const pressNotification = async (page: Page) =>
  (await workerOf(page)).evaluate(async () => {
    const worker = self as unknown as Around;
    const [notification] = await worker.registration.getNotifications();
    const press = new worker.NotificationEvent('notificationclick', { notification });
    // Only the browser's own events can be prolonged.
    Object.defineProperty(press, 'waitUntil', { value: () => undefined });
    worker.dispatchEvent(press);
  });
