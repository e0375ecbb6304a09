import type { CrashLog } from './crashLogTypes';

/** Browsers have none. */
export const crashlytics: (() => CrashLog) | undefined = undefined;
