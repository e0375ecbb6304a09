/*
 * Connects the GraphQL requests of this library with the prefetch hooks for server rendering. Each
 * prefetch hook builds one operation and uses it for both the query key and the request, so that
 * the cached entry fits what was sent. The two hooks at the end choose between prefetching and
 * normal queries when the module loads.
 */
import { isServer } from '@mirvela/core';
import {
  useServerPrefetchInfiniteQuery,
  useServerPrefetchQuery,
} from '@mirvela/data/src/query/serverPrefetch';
import { useMemo } from 'react';
import {
  createCursorPaging,
  getListItems,
  type ListItemAt,
  type PagingVariables,
} from '../graphql/pagedLists';
import { fetchGraphql, type GraphqlOperation, type GraphqlResponse, getQueryKey } from '../graphql/requests';
import {
  type GraphqlInfiniteQueryOptions,
  getPageVariables,
  useGraphqlInfiniteQuery,
} from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlQueryOptions, unwrapGraphqlResponse, useGraphqlQuery } from '../graphql/useGraphqlQuery';

// These hooks are for web servers that render pages. On the server they prefetch data, in browsers they are normal
// queries.

type ServerCacheOptions = {
  /** Seconds for which the web server may cache the response. */
  serverCacheTtl?: number;
};

/**
 * `serverCacheTtl` is taken out of the options because it belongs to the request, not to the
 * query. It isn't part of the key either.
 */
export function useSaleorPrefetchGraphqlQuery<Data, Variables>({
  query,
  variables,
  operationName,
  serverCacheTtl,
  ...options
}: GraphqlQueryOptions<Data, Variables> & ServerCacheOptions) {
  const operation = { operationName, query, variables };
  // The cache holds the whole response, and callers get the unwrapped result.
  return unwrapGraphqlResponse(
    useServerPrefetchQuery<GraphqlResponse<Data>>({
      ...options,
      queryKey: getQueryKey(operation),
      queryFn: () => fetchGraphql(operation, { serverCacheTtl }),
    }),
  );
}

/**
 * `listKey` is a path, such as 'category.products', to the list within the response.
 */
export function useSaleorPrefetchGraphqlInfiniteQuery<Data, Variables, Path extends string>({
  query,
  variables,
  operationName,
  listKey: listPath,
  serverCacheTtl,
  ...options
}: GraphqlInfiniteQueryOptions<Data, Variables, Path> & ServerCacheOptions) {
  const operation = { operationName, query, variables } as GraphqlOperation<Data, Variables>;
  const { initialPageParam, getNextPageParam } = createCursorPaging(listPath);
  const { data: pages, ...result } = useServerPrefetchInfiniteQuery<GraphqlResponse<Data>, PagingVariables>({
    ...(options as object),
    queryKey: getQueryKey(operation),
    initialPageParam,
    getNextPageParam,
    // The cursor is added here and not in the key, so that all pages of a list stay in one cache
    // entry. With `{ first: 10 }`, the first page is requested with `{ first: 10, after: '' }`.
    queryFn: ({ pageParam = initialPageParam }) =>
      fetchGraphql(
        { ...operation, variables: getPageVariables(variables, pageParam) },
        { listKey: listPath, serverCacheTtl },
      ),
  });
  // Joins the pages into one list of items. The memo keeps the same array between renders as long
  // as the pages don't change, so effects that depend on it don't run again.
  const data = useMemo(() => getListItems<ListItemAt<Data, Path>>(pages, listPath), [pages, listPath]);
  return { ...result, data };
}

/** Prefetches the data on a web server. Everywhere else, this is `useGraphqlQuery`. */
export const useSaleorSSRQuery: typeof useGraphqlQuery = isServer
  ? useSaleorPrefetchGraphqlQuery
  : useGraphqlQuery;

/**
 * The choice is made once, outside of any component, so the order of React hooks can't change
 * between renders.
 */
export const useSaleorSSRInfiniteQuery = isServer
  ? useSaleorPrefetchGraphqlInfiniteQuery
  : useGraphqlInfiniteQuery;
