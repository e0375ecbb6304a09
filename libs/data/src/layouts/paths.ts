import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { prefetchRequest, getPrefetchedOrFetch } from '../query/prefetch';
import type { LayoutType } from './enums';

const PATHS: Record<LayoutType, (slug: string) => string> = {
  telehealth: (slug) => URLS.TELEHEALTH_HOME_PAGE_LAYOUT(`telehealth-${slug}`),
  'e-commerce': URLS.E_COMMERCE_HOME_PAGE_LAYOUT,
  pdp: URLS.E_COMMERCE_PDP_LAYOUT,
  basket: URLS.E_COMMERCE_BASKET_RECOMMENDATIONS_LAYOUT,
};

/** Where the sections of a page stand. */
export const getLayoutPath = (layoutType: LayoutType, slug: string) => PATHS[layoutType]?.(slug) ?? '';

type Params = Record<string, unknown>;

const nameOf = (path: string, params?: Params) => JSON.stringify([path, params]);
const read = (path: string, params?: Params) => () => FetchApi.instance.get(path, { params });

/** Prefetches the rows of a section. */
export const prefetchSectionItems = (path: string, params?: Params) =>
  prefetchRequest(nameOf(path, params), read(path, params));

/** Fetches the rows of a section, or takes the prefetched ones. */
export const fetchSectionItems = (path: string, params?: Params) =>
  getPrefetchedOrFetch(nameOf(path, params), read(path, params));
