import type { AnalyticsProperties } from '../clients/types';

/** Returns the properties of a "screen_view" event. Screens without parameters have no `params` property. */
export const getScreenViewProperties = (page: string, params: AnalyticsProperties): AnalyticsProperties =>
  Object.keys(params).length ? { page, params } : { page };
