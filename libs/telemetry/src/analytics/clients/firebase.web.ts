/*
 * Initializes Firebase Analytics in production builds for the web and binds its functions to the
 * resulting instance, so that they fit `FirebaseClient`.
 */
import { BUILD_TYPE, getFirebaseApp } from '@mirvela/core';
import type { FirebaseClient } from './types';

export async function loadFirebaseClient(): Promise<FirebaseClient | undefined> {
  // `app` is `false` outside production, so the check below covers both cases.
  const app = BUILD_TYPE === 'production' && (await getFirebaseApp());
  if (!app) return undefined;
  const { initializeAnalytics, logEvent, setUserId, setUserProperties } = await import(
    '@mirvela/core/src/device/firebaseClient'
  );
  // By default, Firebase adds the page's URL to each event. The URL may contain a token.
  const config = { page_location: window.location.origin, page_referrer: '', send_page_view: false };
  // The settings are passed at initialization, so they hold before the first event is logged.
  const analytics = initializeAnalytics(app, { config });
  return {
    logEvent: (name, properties) => logEvent(analytics, name, properties),
    setUserId: (id) => setUserId(analytics, id),
    setUserProperties: (properties) => setUserProperties(analytics, properties),
  };
}
