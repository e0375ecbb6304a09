import type { InfiniteData } from '@tanstack/react-query';
import { FetchApi } from '../client/FetchApi';
import type { ApiResponse } from './types';
import { type FetchApiQueryOptions, useFetchApiQuery } from './useFetchApiQuery';
import { type PagedQueryOptions, usePagedQuery } from './usePagedQuery';

// For pages that a web server renders. None renders this app, so both read as any other query does.

type Lifetime = {
  /** Seconds for which a web server may keep the answer. A `queryFn` of one's own names them in its request. */
  serverCacheTtl?: number;
};

export const useServerPrefetchQuery = <Body, Data = Body>(
  options: FetchApiQueryOptions<Body, Data> & Lifetime,
) =>
  useFetchApiQuery<Body, Data>({
    queryFn: ({ queryKey: [path] }) =>
      FetchApi.instance.get<Body>(path, { serverCacheTtl: options.serverCacheTtl }),
    ...options,
  });

export type ServerPrefetchInfiniteQueryOptions<Body, Param> = PagedQueryOptions<Body, Param | undefined> &
  Lifetime & {
    /** What the first page is asked with. */
    initialPageParam?: Param;
    /** What the next one is asked with. There is none after the last page. */
    getNextPageParam: (page: ApiResponse<Body>) => Param | undefined;
  };

const readBodies = <Body, Param>({ pages }: InfiniteData<ApiResponse<Body>, Param>) => ({
  items: pages.map(({ data }) => data),
});

/** `data` holds the bodies of all pages so far: where their items stand is the caller's to know. */
export const useServerPrefetchInfiniteQuery = <Body, Param>({
  initialPageParam,
  getNextPageParam,
  ...options
}: ServerPrefetchInfiniteQueryOptions<Body, Param>) =>
  usePagedQuery<Body, Param | undefined, Body, never>(options, {
    initialPageParam: initialPageParam,
    getNextPageParam: getNextPageParam,
    select: readBodies,
  });
