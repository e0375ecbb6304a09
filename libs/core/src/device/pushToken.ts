import { ENV } from '../config';
import { FLAVOUR } from '../flavour';
import { SETTINGS } from '../settings';
import { firebaseApp } from './firebase';
import type { FirebaseApp } from './firebaseClient';
import { registerServiceWorker } from './registerServiceWorker';

const BASE = (process.env.EXPO_BASE_URL ?? '').replace(/\/$/, '');
const WORKER = `${BASE}/firebase-messaging-sw.js?env=${ENV}`;
const SCOPE = `${BASE}/firebase-cloud-messaging-push-scope`;

/** Nobody can send anything to a worker that is still being installed. */
function active(registration: ServiceWorkerRegistration) {
  const coming = registration.installing ?? registration.waiting;
  if (registration.active || !coming) return registration;
  return new Promise<ServiceWorkerRegistration>((resolve, reject) =>
    coming.addEventListener('statechange', () => {
      if (coming.state === 'activated') resolve(registration);
      if (coming.state === 'redundant') reject(new Error('The push worker was not installed'));
    }),
  );
}

async function firebaseToken(app: FirebaseApp, serviceWorkerRegistration: ServiceWorkerRegistration) {
  const { getMessaging, getToken, isMessagingSupported } = await import('./firebaseClient');
  if (!(await isMessagingSupported())) throw new Error('No push service');
  return getToken(getMessaging(app), { vapidKey: SETTINGS.pushKey, serviceWorkerRegistration });
}

/** Makes the browser ready for push messages, and returns the name under which the server reaches it. */
export async function getToken(): Promise<string> {
  if (Notification.permission !== 'granted') throw new Error('Notification access denied');
  if (FLAVOUR === 'production' && !SETTINGS.firebase) throw new Error('No push service');
  const registration = await active(await registerServiceWorker(WORKER, SCOPE));
  try {
    const app = await firebaseApp();
    if (app) return await firebaseToken(app, registration);
  } catch (failure) {
    console.error('Failed to initialize Firebase Messaging', failure);
    throw failure;
  }
  // Without Firebase nobody sends anything, and any name will do.
  return crypto.randomUUID();
}
