import type { CrashLog } from './crashLogTypes';

function open(): (() => CrashLog) | undefined {
  try {
    // Required here: where the build has no Firebase, loading it fails, and the app must start all the same.
    const firebase: typeof import('@react-native-firebase/crashlytics') = require('@react-native-firebase/crashlytics');
    const client = firebase.getCrashlytics();
    const log: CrashLog = {
      log: (message) => firebase.log(client, message),
      setUserId: (id) => firebase.setUserId(client, id),
      recordError: (error) => firebase.recordError(client, error),
      crash: () => firebase.crash(client),
    };
    return () => log;
  } catch {
    return undefined;
  }
}

export const crashlytics = open();
