import { FetchApi } from '../client/FetchApi';
import {
  FIRST_PAGE,
  flattenPages,
  getNextPageParam,
  type ListResponseBody,
  type PagedList,
  type PageParam,
  validatePage,
} from './pages';
import type { ApiResponse } from './types';
import {
  type PageContext,
  type PagedQueryOptions,
  type PagedQueryResult,
  type PagingStrategy,
  usePagedQuery,
} from './usePagedQuery';

type Options<Item> = PagedQueryOptions<ListResponseBody<Item>, PageParam>;

export type FetchApiInfiniteQueryOptions<Item> = Omit<Options<Item>, 'queryFn'> & {
  /** By default, fetches the path that is the first element of the key, with the page's limit and offset. */
  queryFn?: Options<Item>['queryFn'];
};

export type FetchApiInfiniteQueryResult<Item, PagingInfo> = PagedQueryResult<Item, PagingInfo> &
  FetchApiInfiniteQueryOptions<Item>;

const fetchPage = <Item>({
  queryKey: [path],
  pageParam,
}: PageContext<PageParam>): Promise<ApiResponse<ListResponseBody<Item>>> =>
  FetchApi.instance.get<ListResponseBody<Item>>(path, { params: pageParam });

const LIMIT_OFFSET_PAGING = {
  initialPageParam: FIRST_PAGE,
  getNextPageParam,
  select: flattenPages,
};

/** Fetches a list page by page. `data` contains the items of all loaded pages. */
export function useFetchApiInfiniteQuery<Item, PagingInfo = PagedList<Item>>(
  options: FetchApiInfiniteQueryOptions<Item>,
): FetchApiInfiniteQueryResult<Item, PagingInfo> {
  const paging = LIMIT_OFFSET_PAGING as PagingStrategy<ListResponseBody<Item>, PageParam, Item, PagingInfo>;
  const { queryFn = fetchPage<Item> } = options;
  const fetchValidPage = async (context: PageContext<PageParam>) => validatePage(await queryFn(context));
  return usePagedQuery({ ...options, queryFn: fetchValidPage }, paging);
}
