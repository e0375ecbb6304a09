import {
  type FetchNextPageOptions,
  hashKey,
  type InfiniteData,
  type UseInfiniteQueryResult,
  useInfiniteQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { useState } from 'react';
import { addFieldsToQueryResult } from './addFieldsToQueryResult';
import { getQueryStatusFields, toQueryOptions, useCallHandlersAfterFetch } from './fetching';
import { getStatusFields } from './status';
import type { ApiResponse, FetchOptions, FetchStatus, QueryKey } from './types';

/**
 * How the pages of a list are requested and combined. Define these functions outside of components: new ones in each
 * render would rebuild the list each time.
 */
export type PagingStrategy<Body, Param, Item, PagingInfo> = {
  initialPageParam: Param;
  /** Returns the parameter of the next page's request, or undefined after the last page. */
  getNextPageParam: (page: ApiResponse<Body>) => Param | undefined;
  select: (cachedPages: InfiniteData<ApiResponse<Body>, Param>) => { items: Item[]; pagingInfo?: PagingInfo };
};

export type PageContext<Param> = { queryKey: QueryKey; pageParam: Param; signal: AbortSignal };

export type PagedQueryOptions<Body, Param> = FetchOptions<InfiniteData<ApiResponse<Body>, Param>> & {
  queryFn: (context: PageContext<Param>) => Promise<ApiResponse<Body>>;
};

export type PagedQueryResult<Item, PagingInfo> = Omit<
  UseInfiniteQueryResult<unknown, unknown>,
  keyof FetchStatus | 'data'
> &
  FetchStatus & {
    /** The items of all pages. */
    data: Item[];
    /** The first page's response body, for example to read the total count. Undefined if the body is only a list. */
    pagingInfo?: PagingInfo;
  };

const EMPTY_LIST: never[] = [];

/**
 * When the user reaches the end of a list, the list component requests the next page several times. TanStack Query
 * would cancel the request in progress and start again, so return the pending one instead.
 */
function createRequestDeduplicator() {
  const pendingRequests = new Map<string, Promise<unknown>>();
  return (listKey: string, sendRequest: () => Promise<unknown>) => {
    const pageRequest =
      pendingRequests.get(listKey) ?? sendRequest().finally(() => pendingRequests.delete(listKey));
    pendingRequests.set(listKey, pageRequest);
    return pageRequest;
  };
}

/** Fetches a list page by page. `PagingStrategy` says how its pages are requested. */
export function usePagedQuery<Body, Param, Item, PagingInfo>(
  options: PagedQueryOptions<Body, Param>,
  { initialPageParam, getNextPageParam, select }: PagingStrategy<Body, Param, Item, PagingInfo>,
): PagedQueryResult<Item, PagingInfo> & PagedQueryOptions<Body, Param> {
  useCallHandlersAfterFetch(options);
  const client = useQueryClient();
  const result = useInfiniteQuery({
    ...toQueryOptions(options),
    queryFn: (context) => options.queryFn(context as PageContext<Param>),
    initialPageParam,
    getNextPageParam,
    select,
  });
  const [sendOrJoinRequest] = useState(createRequestDeduplicator);
  const listFields = {
    get data() {
      return result.data?.items ?? EMPTY_LIST;
    },
    get pagingInfo() {
      return result.data?.pagingInfo;
    },
    fetchNextPage: (fetchOptions?: FetchNextPageOptions) =>
      sendOrJoinRequest(hashKey(options.queryKey), async () => {
        // If the whole list is being refetched, wait for it. Otherwise fetching the next page would cancel the refetch.
        const { queryKey } = options;
        await client
          .getQueryCache()
          .find({ queryKey, exact: true })
          ?.promise?.catch(() => undefined);
        return result.fetchNextPage(fetchOptions);
      }),
  };
  return addFieldsToQueryResult(
    result,
    getStatusFields(result),
    getQueryStatusFields(result, client, options.queryKey),
    listFields,
    options,
  );
}
