import { SETTINGS } from '../settings';
import type { FirebaseApp } from './firebaseClient';

let app: Promise<FirebaseApp> | undefined;

/** Firebase, loaded with its first user. Absent in a build without its configuration. */
export async function firebaseApp(): Promise<FirebaseApp | undefined> {
  const configuration = SETTINGS.firebase;
  if (!configuration) return undefined;
  app ??= import('./firebaseClient').then(({ initializeApp }) => initializeApp(JSON.parse(configuration)));
  return app;
}
