import type { InfiniteData } from '@tanstack/react-query';
import { FetchApi } from '../client/FetchApi';
import type { ApiResponse } from './types';
import { type FetchApiQueryOptions, useFetchApiQuery } from './useFetchApiQuery';
import { type PagedQueryOptions, usePagedQuery } from './usePagedQuery';

// These hooks are for programs whose pages are rendered on a web server. Without such a server, they behave like
// ordinary queries.

type ServerCacheOptions = {
  /** Seconds for which a web server may cache the response. Your own `queryFn` must send it with its request. */
  serverCacheTtl?: number;
};

export const useServerPrefetchQuery = <Body, Data = Body>(
  options: FetchApiQueryOptions<Body, Data> & ServerCacheOptions,
) =>
  useFetchApiQuery<Body, Data>({
    queryFn: ({ queryKey: [path] }) =>
      FetchApi.instance.get<Body>(path, { serverCacheTtl: options.serverCacheTtl }),
    ...options,
  });

export type ServerPrefetchInfiniteQueryOptions<Body, Param> = PagedQueryOptions<Body, Param | undefined> &
  ServerCacheOptions & {
    /** The parameter of the first page's request. */
    initialPageParam?: Param;
    /** Returns the parameter of the next page's request, or undefined after the last page. */
    getNextPageParam: (page: ApiResponse<Body>) => Param | undefined;
  };

const selectPageBodies = <Body, Param>({ pages }: InfiniteData<ApiResponse<Body>, Param>) => ({
  items: pages.map(({ data }) => data),
});

/**
 * `data` contains the bodies of all loaded pages. The caller extracts the items, because each endpoint puts them into
 * another field of the body.
 */
export const useServerPrefetchInfiniteQuery = <Body, Param>({
  initialPageParam,
  getNextPageParam,
  ...options
}: ServerPrefetchInfiniteQueryOptions<Body, Param>) =>
  usePagedQuery<Body, Param | undefined, Body, never>(options, {
    initialPageParam,
    getNextPageParam,
    select: selectPageBodies,
  });
