import {
  type FetchNextPageOptions,
  hashKey,
  type InfiniteData,
  type UseInfiniteQueryResult,
  useInfiniteQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { useState } from 'react';
import { extendResult } from './extendResult';
import { getFetchStatus, toQueryOptions, useFetchHandlers } from './fetching';
import { getCallStatus } from './status';
import type { ApiResponse, FetchOptions, FetchStatus, QueryKey } from './types';

/** How a server divides a list. All three keep their identity: with new ones each render would build the list again. */
export type PagingStrategy<Body, Param, Item, Envelope> = {
  initialPageParam: Param;
  /** What to ask the next page with. There is none after the last page. */
  getNextPageParam: (page: ApiResponse<Body>) => Param | undefined;
  select: (entry: InfiniteData<ApiResponse<Body>, Param>) => { items: Item[]; pagingInfo?: Envelope };
};

export type PageContext<Param> = { queryKey: QueryKey; pageParam: Param; signal: AbortSignal };

export type PagedQueryOptions<Body, Param> = FetchOptions<InfiniteData<ApiResponse<Body>, Param>> & {
  queryFn: (context: PageContext<Param>) => Promise<ApiResponse<Body>>;
};

export type PagedQueryResult<Item, Envelope> = Omit<
  UseInfiniteQueryResult<unknown, unknown>,
  keyof FetchStatus | 'data'
> &
  FetchStatus & {
    /** The items of all pages. */
    data: Item[];
    /** The first page's envelope. */
    pagingInfo?: Envelope;
  };

const NO_ITEMS: never[] = [];

/** A list asks with each pull at its end. The library would cancel the page in flight and begin again. */
function deduplicateRequests() {
  const inFlight = new Map<string, Promise<unknown>>();
  return (list: string, ask: () => Promise<unknown>) => {
    const page = inFlight.get(list) ?? ask().finally(() => inFlight.delete(list));
    inFlight.set(list, page);
    return page;
  };
}

/** A list that comes page by page, however its server counts them. */
export function usePagedQuery<Body, Param, Item, Envelope>(
  options: PagedQueryOptions<Body, Param>,
  { initialPageParam, getNextPageParam, select }: PagingStrategy<Body, Param, Item, Envelope>,
): PagedQueryResult<Item, Envelope> & PagedQueryOptions<Body, Param> {
  useFetchHandlers(options);
  const client = useQueryClient();
  const result = useInfiniteQuery({
    ...toQueryOptions(options),
    queryFn: (context) => options.queryFn(context as PageContext<Param>),
    initialPageParam,
    getNextPageParam,
    select,
  });
  const [nextPage] = useState(deduplicateRequests);
  const list = {
    get data() {
      return result.data?.items ?? NO_ITEMS;
    },
    get pagingInfo() {
      return result.data?.pagingInfo;
    },
    fetchNextPage: (how?: FetchNextPageOptions) =>
      nextPage(hashKey(options.queryKey), async () => {
        // A refetch of the whole list is waited for, too.
        const { queryKey } = options;
        await client
          .getQueryCache()
          .find({ queryKey, exact: true })
          ?.promise?.catch(() => undefined);
        return result.fetchNextPage(how);
      }),
  };
  return extendResult(
    result,
    getCallStatus(result),
    getFetchStatus(result, client, options.queryKey),
    list,
    options,
  );
}
