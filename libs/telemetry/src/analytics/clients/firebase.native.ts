/*
 * Loads the Firebase SDK in production builds and adapts its functions, which take the analytics
 * instance as first argument, to the methods of `FirebaseClient`.
 */
import { BUILD_TYPE, getFirebaseApp } from '@mirvela/core';
import type { FirebaseClient } from './types';

export async function loadFirebaseClient(): Promise<FirebaseClient | undefined> {
  // In other builds `getFirebaseApp` isn't called and the SDK isn't imported.
  if (BUILD_TYPE !== 'production' || !(await getFirebaseApp())) return undefined;
  const { getAnalytics, logEvent, setUserId, setUserProperties } = await import(
    '@react-native-firebase/analytics'
  );
  const analytics = getAnalytics();
  return {
    logEvent: (name, properties) => logEvent(analytics, name, properties),
    setUserId: (id) => setUserId(analytics, id),
    setUserProperties: (properties) => setUserProperties(analytics, properties),
  };
}
