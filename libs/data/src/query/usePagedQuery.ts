import {
  type FetchNextPageOptions,
  hashKey,
  type InfiniteData,
  type UseInfiniteQueryResult,
  useInfiniteQuery,
  useQueryClient,
} from '@tanstack/react-query';
import { useState } from 'react';
import { fetchStatus, toLibrary, useFetchHandlers } from './fetching';
import { handOn } from './handOn';
import { callStatus } from './status';
import type { FetchOptions, FetchStatus, QueryKey, Reply } from './types';

/** How a server divides a list. All three are made once: with new ones the list would be put together anew. */
export type Paging<Body, Param, Item, Envelope> = {
  first: Param;
  /** What to ask the next page with. There is none after the last page. */
  next: (page: Reply<Body>) => Param | undefined;
  read: (entry: InfiniteData<Reply<Body>, Param>) => { items: Item[]; pagingInfo?: Envelope };
};

export type PageContext<Param> = { queryKey: QueryKey; pageParam: Param; signal: AbortSignal };

export type PagedQueryOptions<Body, Param> = FetchOptions<InfiniteData<Reply<Body>, Param>> & {
  queryFn: (context: PageContext<Param>) => Promise<Reply<Body>>;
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

/** A list asks with each pull at its end. The library would drop the page that is on its way and begin again. */
function oneAtATime() {
  const coming = new Map<string, Promise<unknown>>();
  return (list: string, ask: () => Promise<unknown>) => {
    const page = coming.get(list) ?? ask().finally(() => coming.delete(list));
    coming.set(list, page);
    return page;
  };
}

/** A list that comes page by page, however its server counts them. */
export function usePagedQuery<Body, Param, Item, Envelope>(
  options: PagedQueryOptions<Body, Param>,
  { first, next, read }: Paging<Body, Param, Item, Envelope>,
): PagedQueryResult<Item, Envelope> & PagedQueryOptions<Body, Param> {
  useFetchHandlers(options);
  const client = useQueryClient();
  const result = useInfiniteQuery({
    ...toLibrary(options),
    queryFn: (context) => options.queryFn(context as PageContext<Param>),
    initialPageParam: first,
    getNextPageParam: next,
    select: read,
  });
  const [nextPage] = useState(oneAtATime);
  const list = {
    get data() {
      return result.data?.items ?? NO_ITEMS;
    },
    get pagingInfo() {
      return result.data?.pagingInfo;
    },
    fetchNextPage: (how?: FetchNextPageOptions) =>
      nextPage(hashKey(options.queryKey), async () => {
        // Nor is a list that is being read anew cut off.
        const { queryKey } = options;
        await client
          .getQueryCache()
          .find({ queryKey, exact: true })
          ?.promise?.catch(() => undefined);
        return result.fetchNextPage(how);
      }),
  };
  return handOn(result, callStatus(result), fetchStatus(result, client, options.queryKey), list, options);
}
