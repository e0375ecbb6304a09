import type { AnalyticsProperties } from '../clients/types';

/** Properties of the "screen_view" event, for services that have no function of their own for screen views. */
export const getScreenViewProperties = (page: string, params: AnalyticsProperties): AnalyticsProperties =>
  Object.keys(params).length ? { page, params } : { page };
