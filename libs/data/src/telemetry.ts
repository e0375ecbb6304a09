/** All that the data layer tells crash reporting and analytics. */
export {
  Analytics,
  AnalyticsEvents,
  captureSentryException,
  createCrashlyticsStoreEnhancer,
  setCrashlyticsUser,
} from '@mirvela/telemetry';
