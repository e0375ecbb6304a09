import { type UseInfiniteQueryResult, useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { FetchApi } from '../client/FetchApi';
import { fetchStatus, toLibrary, useFetchHandlers } from './fetching';
import { handOn } from './handOn';
import {
  FIRST_PAGE,
  nextPage,
  type PageBody,
  type PagedList,
  type PageParam,
  type Pages,
  readPages,
} from './pages';
import { callStatus } from './status';
import type { FetchOptions, FetchStatus, QueryKey, Reply } from './types';

type PageContext = { queryKey: QueryKey; pageParam: PageParam; signal: AbortSignal };

export type FetchApiInfiniteQueryOptions<Item> = FetchOptions<Pages<Item>> & {
  /** Reads the path that opens the key a page at a time, unless given. */
  queryFn?: (context: PageContext) => Promise<Reply<PageBody<Item>>>;
};

export type FetchApiInfiniteQueryResult<Item, Envelope> = Omit<
  UseInfiniteQueryResult<unknown, unknown>,
  keyof FetchStatus | 'data'
> &
  FetchStatus &
  FetchApiInfiniteQueryOptions<Item> & {
    /** The items of all pages. */
    data: Item[];
    /** The first page's envelope. */
    pagingInfo?: Envelope;
  };

const readPage = <Item>({ queryKey: [path], pageParam }: PageContext): Promise<Reply<PageBody<Item>>> =>
  FetchApi.instance.get<PageBody<Item>>(path, { params: pageParam });
const NO_ITEMS: never[] = [];

/** Reads a list page by page. `data` holds the items of all pages so far. */
export function useFetchApiInfiniteQuery<Item, Envelope = PagedList<Item>>(
  options: FetchApiInfiniteQueryOptions<Item>,
): FetchApiInfiniteQueryResult<Item, Envelope> {
  useFetchHandlers(options);
  const client = useQueryClient();
  const { queryFn = readPage<Item>, queryKey } = options;
  const result = useInfiniteQuery({
    ...toLibrary(options),
    queryFn,
    initialPageParam: FIRST_PAGE,
    getNextPageParam: nextPage<Item>,
    select: readPages<Item>,
  });
  const list = {
    get data() {
      return result.data?.items ?? NO_ITEMS;
    },
    get pagingInfo() {
      return result.data?.pagingInfo;
    },
  };
  return handOn(result, callStatus(result), fetchStatus(result, client, queryKey), list, options);
}
