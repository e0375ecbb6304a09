export { Analytics, type AnalyticsService } from './analytics/Analytics';
export * from './analytics/config';
export { AnalyticsEvents, type EventKey, type EventName } from './analytics/events';
export type { AnalyticsUser } from './analytics/user';
export * from './crash/crashlytics';
export { HTTP_ERROR_NAME } from './crash/droppedErrors';
export {
  createCrashlyticsReduxEnhancer,
  // Some of the other programs use this name.
  createCrashlyticsReduxEnhancer as createCrashlyticsStoreEnhancer,
} from './crash/storeEnhancer';
export { GA4DataMapper } from './seen/GA4DataMapper';
export {
  logBannerEvent as SendBannerGa4DataLayer,
  useCarouselAnalytics as useCarouselDataLayers,
} from './seen/useCarouselAnalytics';
export { type SeenEntry, useSeenItems } from './seen/useSeenItems';
export { useWebSeenItems } from './seen/useWebSeenItems';
