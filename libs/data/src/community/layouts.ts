/*
 * Query hooks for the parts of a community page. The layout lists the sections, and the other
 * hooks load content for them, with the banner and collection hooks taking the URL from the
 * caller. Where a hook passes no `queryFn`, its key is the only place that holds the URL.
 */
import { FetchApi } from '../client/FetchApi';
import { encodeUrl } from '../client/path';
import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type {
  CommunityBannerItem,
  CommunityCategoryItem,
  CommunityCollectionPayload,
  CommunityLayout,
} from './types';

/** Loads the sections of a community page. `slug` names the home page or the page of a category. */
export const useCommunityLayout = (enabled = true, slug: string, silent = false) =>
  useFetchApiQuery<CommunityLayout>({
    queryKey: [URLS.COMMUNITY_LAYOUT, slug],
    queryFn: () => FetchApi.instance.get(URLS.COMMUNITY_LAYOUT + encodeUrl`${slug}`),
    enabled,
    silent,
  });

export const useCommunityCategory = (enabled = true) =>
  useFetchApiQuery<CommunityCategoryItem[]>({
    queryKey: [URLS.COMMUNITY_CATEGORY],
    requiresList: true,
    enabled,
  });

export const useCommunityBanner = (enabled = true, url: string) =>
  useFetchApiQuery<CommunityBannerItem[]>({ queryKey: [url], requiresList: true, enabled });

/**
 * Shares its cache entry with `useCommunityBanner` for the same URL, but takes the parameters in
 * reverse order.
 */
export const useCommunityAdBanner = (url: string, enabled = true) => useCommunityBanner(enabled, url);

/**
 * The URL must stay first in the key, because `COMMENT_COUNT_QUERIES` tests that part to find
 * cached collections whose comment counts need updating.
 */
export const useCommunityCollection = (enabled = true, url: string) =>
  useFetchApiQuery<CommunityCollectionPayload>({ queryKey: [url], enabled });
