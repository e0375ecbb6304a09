import type { AnalyticsProperties } from '../clients/types';

/** What a service that knows no screens gets with the event "screen_view". */
export const getScreenViewProperties = (page: string, params: AnalyticsProperties): AnalyticsProperties =>
  Object.keys(params).length ? { page, params } : { page };
