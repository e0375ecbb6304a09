import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { getPrefetchedResponseOrFetch, prefetchRequest } from '../query/prefetch';
import type { LayoutType } from './enums';

const PATH_BUILDERS: Record<LayoutType, (slug: string) => string> = {
  telehealth: (slug) => URLS.TELEHEALTH_HOME_PAGE_LAYOUT(`telehealth-${slug}`),
  'e-commerce': URLS.E_COMMERCE_HOME_PAGE_LAYOUT,
  pdp: URLS.E_COMMERCE_PDP_LAYOUT,
  basket: URLS.E_COMMERCE_BASKET_RECOMMENDATIONS_LAYOUT,
};

/** Returns the path of a page's sections, or an empty string if the layout type is unknown. */
export const getLayoutPath = (layoutType: LayoutType, slug: string) =>
  PATH_BUILDERS[layoutType]?.(slug) ?? '';

type Params = Record<string, unknown>;

const getPrefetchKey = (path: string, params?: Params) => JSON.stringify([path, params]);
const createRequest = (path: string, params?: Params) => () => FetchApi.instance.get(path, { params });

/**
 * Starts loading the items of a section. `fetchSectionItems` then uses this response instead of sending a second
 * request.
 */
export const prefetchSectionItems = (path: string, params?: Params) =>
  prefetchRequest(getPrefetchKey(path, params), createRequest(path, params));

/** Loads the items of a section. Uses the prefetched response if there is one. */
export const fetchSectionItems = (path: string, params?: Params) =>
  getPrefetchedResponseOrFetch(getPrefetchKey(path, params), createRequest(path, params));
