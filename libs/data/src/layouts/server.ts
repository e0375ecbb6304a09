import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useServerPrefetchQuery } from '../query/serverPrefetch';
import { LayoutType } from './enums';
import type { LayoutSection } from './types';

const CACHE_FOR_ONE_DAY = { serverCacheTtl: 86_400 };

export type SectionWithItems = LayoutSection & { items: unknown[]; slug?: string };

type ItemsResponse = { items?: unknown[]; results?: unknown[]; slug?: string };

async function loadItems(section: LayoutSection): Promise<SectionWithItems> {
  // The `fetchUrl` of a large image is the image itself, so there are no items to load.
  if (section.sectionType === 'largeImage' || !section.fetchUrl) return { ...section, items: [] };
  const { data } = await FetchApi.instance.get<ItemsResponse>(section.fetchUrl, CACHE_FOR_ONE_DAY);
  return { ...section, items: data.items ?? data.results ?? [], slug: data.slug };
}

const loadItemsOrSkip = (section: LayoutSection) =>
  loadItems(section).catch((error) => {
    // Log only the error's name. The error object contains the request with the user's access token.
    console.error(`Error loading block ${section.id}:`, error?.name);
    return [];
  });

/** Loads a page with the items of all its sections. Leaves out sections that fail to load. */
export const useServerLayout = (path: string, enabled = true, silent = false) =>
  useServerPrefetchQuery<SectionWithItems[]>({
    queryKey: [path],
    async queryFn() {
      const response = await FetchApi.instance.get<LayoutSection[]>(path, CACHE_FOR_ONE_DAY);
      const sections = Array.isArray(response.data) ? response.data : [];
      return { ...response, data: (await Promise.all(sections.map(loadItemsOrSkip))).flat() };
    },
    enabled,
    silent,
  });

/**
 * Returns the API path of a page's layout, or an empty string for pages that aren't rendered on the server. For clinic
 * pages, `slug` must start with "telehealth-". `getLayoutPath` adds this prefix, but this function doesn't.
 */
export function buildLayoutUrl(layoutType: LayoutType, slug: string) {
  switch (layoutType) {
    case LayoutType.TELEHEALTH:
      return URLS.TELEHEALTH_HOME_PAGE_LAYOUT(slug);
    case LayoutType.E_COMMERCE:
      return URLS.E_COMMERCE_HOME_PAGE_LAYOUT(slug);
    case LayoutType.PDP:
      return URLS.E_COMMERCE_PDP_LAYOUT(slug);
    default:
      return '';
  }
}

export function useServerLayoutFor(layoutType: LayoutType, slug: string, enabled = true, silent = false) {
  const path = buildLayoutUrl(layoutType, slug);
  return useServerLayout(path, enabled && Boolean(slug && path), silent);
}
