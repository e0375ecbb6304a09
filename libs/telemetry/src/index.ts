export { Analytics } from './analytics/Analytics';
export { AnalyticsEvents, type EventKey, type EventName } from './analytics/events';
export type { AnalyticsUser } from './analytics/user';
export * from './crash/crashlytics';
export { HTTP_ERROR } from './crash/noise';
export { createCrashlyticsStoreEnhancer } from './crash/storeEnhancer';
export { type SeenEntry, useSeenItems } from './seen/useSeenItems';
