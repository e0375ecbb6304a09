/** All that the data layer tells crash reporting and analytics. */
export {
  Analytics,
  captureSentryException,
  createCrashlyticsStoreEnhancer,
  setCrashlyticsUser,
} from '@mirvela/telemetry';
