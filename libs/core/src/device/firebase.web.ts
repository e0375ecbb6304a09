import { SETTINGS } from '../settings';
import type { FirebaseApp } from './firebaseClient';

let appPromise: Promise<FirebaseApp> | undefined;

/** Loads and starts Firebase on the first call. Returns undefined if the build has no Firebase configuration. */
export async function getFirebaseApp(): Promise<FirebaseApp | undefined> {
  const configuration = SETTINGS.firebaseWebConfig;
  if (!configuration) return undefined;
  appPromise ??= import('./firebaseClient').then(({ initializeApp }) =>
    initializeApp(JSON.parse(configuration)),
  );
  return appPromise;
}
