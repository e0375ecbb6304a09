import { FetchApi } from '../client/FetchApi';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';

export type FilterOption = { value: string | number; label: string };

/** Searches the options of a filter at the address that the server named. */
export function useFilterSortSearch(q: string, url: string) {
  return useFetchApiInfiniteQuery<FilterOption>({
    queryKey: ['filter-sort', url, q],
    queryFn: ({ pageParam }) => FetchApi.instance.get(url, { params: { q, ...pageParam } }),
  });
}
