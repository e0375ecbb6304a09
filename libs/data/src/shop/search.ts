import type { LinkType } from '@mirvela/core';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

/** A found product: the shop's own record, with its rank in this search. */
export type FoundProduct<Product> = Product & { searchPosition: number; category?: { id: string } };

type Search<Product> = PagedList<FoundProduct<Product>> & {
  /** Names this search when a result is pressed. */
  queryId?: string;
};

/** Finds products by words, all or those of a facet such as "category:…". */
export const useProductSearchQuery = <Product>(q = '', facetFilter = '', enabled = true, silent = false) =>
  useFetchApiInfiniteQuery<FoundProduct<Product>, Search<Product>>({
    queryKey: [URLS.PRODUCT_SEARCH, q, facetFilter],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.PRODUCT_SEARCH, {
        params: { ...pageParam, q, ...(facetFilter && { facetFilter }) },
      }),
    enabled,
    silent,
  });

type SearchClick = { queryId: string; productId: string; searchPosition: number };

/** Tells the search, which learns from it, what was chosen. */
export const useProductSearchClickMutation = (silent = true) =>
  useFetchApiMutation({
    mutationFn: (click: SearchClick) => FetchApi.instance.post(URLS.PRODUCT_SEARCH_CLICK, click),
    silent,
  });

export const useUserRecentSearches = (enabled = true) =>
  useFetchApiQuery<{ recentSearchTerms?: string[] }>({
    queryKey: [URLS.E_COMMERCE_USER_RECENT_SEARCHES],
    enabled,
  });

export const usePopularSearches = (enabled = true) =>
  useFetchApiQuery<{ popularSearchTerms?: string[] }>({
    queryKey: [URLS.E_COMMERCE_POPULAR_SEARCHES],
    enabled,
  });

export type SearchFacet = { facetName: string; records?: { name: string }[] };

/** Where a text occurs. Without a facet the server says nothing about it; an empty one says that nothing was found. */
export const useSearchFacets = (q: string, enabled = true) =>
  useFetchApiQuery<{ facet?: SearchFacet }>({
    queryKey: [URLS.E_COMMERCE_SEARCH_FACETS, q],
    queryFn: () => FetchApi.instance.get(URLS.E_COMMERCE_SEARCH_FACETS, { params: { q } }),
    enabled,
  });

/** Two pictures side by side, each with its link. */
export type SearchBanners = {
  title?: string;
  /** A picture's width divided by its height. */
  ratioMetadata?: number;
  rightImageUrl?: string;
  rightLinkUrl?: string;
  rightLinkType?: LinkType;
  leftImageUrl?: string;
  leftLinkUrl?: string;
  leftLinkType?: LinkType;
};

export const useActiveSearchBanners = (enabled = true) =>
  useFetchApiQuery<SearchBanners>({ queryKey: [URLS.E_COMMERCE_SEARCH_ACTIVE_BANNERS], enabled });
