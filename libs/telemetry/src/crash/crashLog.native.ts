import type { CrashLog } from './crashLogTypes';

function createCrashLog(): (() => CrashLog) | undefined {
  try {
    // Don't use `import`: in builds without Firebase, loading this module fails, and the app wouldn't start.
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

export const getCrashLog = createCrashLog();
