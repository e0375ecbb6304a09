import type { CrashLog } from './crashLogTypes';

/** Browsers have no native crash log. */
export const getCrashLog: (() => CrashLog) | undefined = undefined;
