/**
 * The only functions of `@mirvela/telemetry` that this library uses. Tests replace this module to check what is
 * reported.
 */
export {
  Analytics,
  AnalyticsEvents,
  captureSentryException,
  createCrashlyticsReduxEnhancer,
  setCrashlyticsUser,
} from '@mirvela/telemetry';
