import { FetchApi } from '../client/FetchApi';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';

export type FilterOption = { value: string | number; label: string };

/** Searches the options of one filter for a list of doctors. `url` is the `fetchUrl` of the filter. */
export function useFilterSortSearch(searchTerm: string, url: string) {
  return useFetchApiInfiniteQuery<FilterOption>({
    queryKey: ['filter-sort', url, searchTerm],
    queryFn: ({ pageParam }) => FetchApi.instance.get(url, { params: { q: searchTerm, ...pageParam } }),
  });
}
