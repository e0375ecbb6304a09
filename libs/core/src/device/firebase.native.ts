import type { FirebaseApp } from '@react-native-firebase/app';

/** Firebase, as the phone's own configuration file started it. Absent in a build without that file. */
export async function firebaseApp(): Promise<FirebaseApp | undefined> {
  try {
    const { getApps } = await import('@react-native-firebase/app');
    return getApps()[0];
  } catch {
    return undefined;
  }
}
