import type { CrashLog } from './crashLogTypes';

/** Browsers have no native crash log. */
export const crashlytics: (() => CrashLog) | undefined = undefined;
