import { FetchApi } from './client/FetchApi';
import { URLS } from './client/urls';
import type { Reply } from './query/types';
import { useFetchApiInfiniteQuery } from './query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from './query/useFetchApiMutation';
import { useFetchApiQuery } from './query/useFetchApiQuery';

export type HeaderBanner = {
  title: string;
  description: string;
  buttonLabel: string;
  bgColor: string;
  buttonColor: string;
  link: string;
  linkType: string;
};

/** Banners by the camelCase name of their screen, and one for `all`. */
export function useHeaderBannerQuery(enabled = true, silent = false) {
  return useFetchApiQuery<Record<string, HeaderBanner>>({ queryKey: [URLS.BANNER], enabled, silent });
}

export type FilterOption = { value: string | number; label: string };

/** Searches the options of a filter at the address that the server named. */
export function useFilterSortSearch(q: string, url: string) {
  return useFetchApiInfiniteQuery<FilterOption>({
    queryKey: ['filter-sort', url, q],
    queryFn: ({ pageParam }) => FetchApi.instance.get(url, { params: { q, ...pageParam } }),
  });
}

/** Fetches whatever stands at a path or address. */
export function useGetFileQuery(onSuccess?: (reply: Reply<unknown>) => void) {
  return useFetchApiMutation({ mutationFn: (address: string) => FetchApi.instance.get(address), onSuccess });
}
