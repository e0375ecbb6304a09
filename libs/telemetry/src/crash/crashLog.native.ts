import type { CrashLog } from './crashLogTypes';

function createCrashLog(): (() => CrashLog) | undefined {
  try {
    // Don't use `import` here: in builds without Firebase, loading this module throws an error, which would stop the
    // app.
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

export const crashlytics = createCrashLog();
