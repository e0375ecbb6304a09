import type { NativeCrashReporter } from './nativeCrashReporterTypes';

function createNativeCrashReporter(): (() => NativeCrashReporter) | undefined {
  try {
    // Don't use `import`: in builds without Firebase, loading this module fails, and the app wouldn't start.
    const firebase: typeof import('@react-native-firebase/crashlytics') = require('@react-native-firebase/crashlytics');
    const client = firebase.getCrashlytics();
    const reporter: NativeCrashReporter = {
      log: (message) => firebase.log(client, message),
      setUserId: (id) => firebase.setUserId(client, id),
      recordError: (error) => firebase.recordError(client, error),
      crash: () => firebase.crash(client),
    };
    return () => reporter;
  } catch {
    return undefined;
  }
}

export const getNativeCrashReporter = createNativeCrashReporter();
