import type { LinkType } from '@mirvela/core';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

/** A product with its position in the search results. */
export type FoundProduct<Product> = Product & { searchPosition: number; category?: { id: string } };

type ProductSearchResponse<Product> = PagedList<FoundProduct<Product>> & {
  /** Id of this search. Sent along when the user opens a result. */
  queryId?: string;
};

/** Searches products. `facetFilter` limits the results, for example to one category ("category:…"). */
export const useProductSearchQuery = <Product>(
  searchTerm = '',
  facetFilter = '',
  enabled = true,
  silent = false,
) =>
  useFetchApiInfiniteQuery<FoundProduct<Product>, ProductSearchResponse<Product>>({
    queryKey: [URLS.PRODUCT_SEARCH, searchTerm, facetFilter],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.PRODUCT_SEARCH, {
        params: { ...pageParam, q: searchTerm, ...(facetFilter && { facetFilter }) },
      }),
    enabled,
    silent,
  });

type SearchClick = { queryId: string; productId: string; searchPosition: number };

/** Reports which result the user has opened. The search service uses this to improve its ranking. */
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

export type SearchTermMatch = { facetName: string; records?: { name: string }[] };

/**
 * Loads the kind of thing that a search term names ("facet"), for example a category. If the facet's `records` are an
 * empty list, the search has no results. If `facet` or `records` is missing, the server doesn't know whether
 * there are results.
 */
export const useSearchFacets = (searchTerm: string, enabled = true) =>
  useFetchApiQuery<{ facet?: SearchTermMatch }>({
    queryKey: [URLS.E_COMMERCE_SEARCH_FACETS, searchTerm],
    queryFn: () => FetchApi.instance.get(URLS.E_COMMERCE_SEARCH_FACETS, { params: { q: searchTerm } }),
    enabled,
  });

/** Two images side by side, each with its own link. */
export type SearchBanners = {
  title?: string;
  /** Width of an image divided by its height. */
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
