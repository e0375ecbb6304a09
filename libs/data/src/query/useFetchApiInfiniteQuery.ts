import { FetchApi } from '../client/FetchApi';
import {
  FIRST_PAGE,
  flattenPages,
  getNextPageParam,
  type PageBody,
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

type Options<Item> = PagedQueryOptions<PageBody<Item>, PageParam>;

export type FetchApiInfiniteQueryOptions<Item> = Omit<Options<Item>, 'queryFn'> & {
  /** Reads the path that opens the key a page at a time, unless given. */
  queryFn?: Options<Item>['queryFn'];
};

export type FetchApiInfiniteQueryResult<Item, Envelope> = PagedQueryResult<Item, Envelope> &
  FetchApiInfiniteQueryOptions<Item>;

const readPage = <Item>({
  queryKey: [path],
  pageParam,
}: PageContext<PageParam>): Promise<ApiResponse<PageBody<Item>>> =>
  FetchApi.instance.get<PageBody<Item>>(path, { params: pageParam });

const BY_LINK = { initialPageParam: FIRST_PAGE, getNextPageParam: getNextPageParam, select: flattenPages };

/** Reads a list page by page. `data` holds the items of all pages so far. */
export function useFetchApiInfiniteQuery<Item, Envelope = PagedList<Item>>(
  options: FetchApiInfiniteQueryOptions<Item>,
): FetchApiInfiniteQueryResult<Item, Envelope> {
  const paging = BY_LINK as PagingStrategy<PageBody<Item>, PageParam, Item, Envelope>;
  const { queryFn = readPage<Item> } = options;
  const read = async (context: PageContext<PageParam>) => validatePage(await queryFn(context));
  return usePagedQuery({ ...options, queryFn: read }, paging);
}
