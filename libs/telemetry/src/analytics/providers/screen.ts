import type { Properties } from '../clients/roles';

/** What a service that knows no screens gets with the event "screen_view". */
export const screenProperties = (page: string, params: Properties): Properties =>
  Object.keys(params).length ? { page, params } : { page };
