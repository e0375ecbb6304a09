import { FLAVOUR, firebaseApp } from '@mirvela/core';
import type { FirebaseClient } from './types';

export async function loadFirebaseClient(): Promise<FirebaseClient | undefined> {
  const app = FLAVOUR === 'production' && (await firebaseApp());
  if (!app) return undefined;
  const { initializeAnalytics, logEvent, setUserId, setUserProperties } = await import(
    '@mirvela/core/src/device/firebaseClient'
  );
  // Left to itself it sends the page's address along, which may hold a token.
  const page = { page_location: window.location.origin, page_referrer: '', send_page_view: false };
  const analytics = initializeAnalytics(app, { config: page });
  return {
    logEvent: (name, properties) => logEvent(analytics, name, properties),
    setUserId: (id) => setUserId(analytics, id),
    setUserProperties: (properties) => setUserProperties(analytics, properties),
  };
}
