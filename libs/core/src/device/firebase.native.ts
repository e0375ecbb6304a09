import type { FirebaseApp } from '@react-native-firebase/app';

/**
 * Returns the Firebase app that the phone starts from its configuration file. Undefined if the build has no such file.
 */
export async function getFirebaseApp(): Promise<FirebaseApp | undefined> {
  try {
    const { getApps } = await import('@react-native-firebase/app');
    return getApps()[0];
  } catch {
    return undefined;
  }
}
