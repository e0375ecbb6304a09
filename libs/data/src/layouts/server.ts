import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useServerPrefetchQuery } from '../query/serverPrefetch';
import { LayoutType } from './enums';
import type { LayoutSection } from './types';

const DAY = { serverCacheTtl: 86_400 };

/** A section with its rows. */
export type FilledSection = LayoutSection & { items: unknown[]; slug?: string };

type Rows = { items?: unknown[]; results?: unknown[]; slug?: string };

async function fill(section: LayoutSection): Promise<FilledSection> {
  // The address of a large image is the picture itself.
  if (section.sectionType === 'largeImage' || !section.fetchUrl) return { ...section, items: [] };
  const { data } = await FetchApi.instance.get<Rows>(section.fetchUrl, DAY);
  return { ...section, items: data.items ?? data.results ?? [], slug: data.slug };
}

const fillOrDrop = (section: LayoutSection) =>
  fill(section).catch((failure) => {
    // By name alone: a failed request holds her token.
    console.error(`Error loading block ${section.id}:`, failure?.name);
    return [];
  });

/** A page with the rows of all its sections. One that fails is left out. */
export const useServerLayout = (path: string, enabled = true, silent = false) =>
  useServerPrefetchQuery<FilledSection[]>({
    queryKey: [path],
    async queryFn() {
      const reply = await FetchApi.instance.get<LayoutSection[]>(path, DAY);
      const sections = Array.isArray(reply.data) ? reply.data : [];
      return { ...reply, data: (await Promise.all(sections.map(fillOrDrop))).flat() };
    },
    enabled,
    silent,
  });

/** Where a page stands that can be rendered ahead; empty for any other. A clinic page goes by its whole name. */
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
  return useServerLayout(path, enabled && slug !== '' && path !== '', silent);
}
