import { BUILD_TYPE } from '../buildType';
import { ENV } from '../config';
import { SETTINGS } from '../settings';
import { getFirebaseApp } from './firebase';
import type { FirebaseApp } from './firebaseClient';
import { registerServiceWorker } from './registerServiceWorker';

const BASE_PATH = (process.env.EXPO_BASE_URL ?? '').replace(/\/$/, '');
const WORKER_URL = `${BASE_PATH}/firebase-messaging-sw.js?env=${ENV}`;
const WORKER_SCOPE = `${BASE_PATH}/firebase-cloud-messaging-push-scope`;

/** A push subscription needs an active service worker. Wait until a new one is activated. */
function waitUntilActive(registration: ServiceWorkerRegistration) {
  const newWorker = registration.installing ?? registration.waiting;
  if (registration.active || !newWorker) return registration;
  return new Promise<ServiceWorkerRegistration>((resolve, reject) =>
    newWorker.addEventListener('statechange', () => {
      if (newWorker.state === 'activated') resolve(registration);
      if (newWorker.state === 'redundant') reject(new Error('The push worker was not installed'));
    }),
  );
}

async function getFirebaseToken(app: FirebaseApp, serviceWorkerRegistration: ServiceWorkerRegistration) {
  const { getMessaging, getToken, isMessagingSupported } = await import('./firebaseClient');
  if (!(await isMessagingSupported())) throw new Error('No push service');
  return getToken(getMessaging(app), { vapidKey: SETTINGS.webPushPublicKey, serviceWorkerRegistration });
}

/** Registers the service worker for push messages, and returns the token that the server uses to send them. */
export async function getToken(): Promise<string> {
  if (Notification.permission !== 'granted') throw new Error('Notification access denied');
  if (BUILD_TYPE === 'production' && !SETTINGS.firebaseWebConfig) throw new Error('No push service');
  const registration = await waitUntilActive(await registerServiceWorker(WORKER_URL, WORKER_SCOPE));
  try {
    const app = await getFirebaseApp();
    if (app) return await getFirebaseToken(app, registration);
  } catch (error) {
    console.error('Failed to initialize Firebase Messaging', error);
    throw error;
  }
  // Only test and development builds run without Firebase. They receive no messages, so any unique token will do.
  return crypto.randomUUID();
}
