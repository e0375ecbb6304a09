import type { NativeCrashReporter } from './nativeCrashReporterTypes';

/** Browsers have no native crash reporter. */
export const getNativeCrashReporter: (() => NativeCrashReporter) | undefined = undefined;
