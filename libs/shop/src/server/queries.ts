import { isServer } from '@mirvela/core';
import {
  useServerPrefetchInfiniteQuery,
  useServerPrefetchQuery,
} from '@mirvela/data/src/query/serverPrefetch';
import { useMemo } from 'react';
import { type Cursor, createCursorPaging, getNodes, type NodeAt } from '../graphql/connection';
import { fetchGraphql, type GraphqlBody, keyOf, type Operation } from '../graphql/requests';
import {
  type GraphqlInfiniteQueryOptions,
  pageVariables,
  useGraphqlInfiniteQuery,
} from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlQueryOptions, unwrapData, useGraphqlQuery } from '../graphql/useGraphqlQuery';

// For the pages that a web server renders.

type Lifetime = {
  /** Seconds for which the server may keep the answer. */
  serverCacheTtl?: number;
};

export function useSaleorPrefetchGraphqlQuery<Data, Variables>({
  query,
  variables,
  operationName,
  serverCacheTtl,
  ...options
}: GraphqlQueryOptions<Data, Variables> & Lifetime) {
  const operation = { operationName, query, variables };
  return unwrapData(
    useServerPrefetchQuery<GraphqlBody<Data>>({
      ...options,
      queryKey: keyOf(operation),
      queryFn: () => fetchGraphql(operation, { serverCacheTtl }),
    }),
  );
}

export function useSaleorPrefetchGraphqlInfiniteQuery<Data, Variables, Path extends string>({
  query,
  variables,
  operationName,
  listKey,
  serverCacheTtl,
  ...options
}: GraphqlInfiniteQueryOptions<Data, Variables, Path> & Lifetime) {
  const operation = { operationName, query, variables } as Operation<Data, Variables>;
  const { initialPageParam, getNextPageParam } = createCursorPaging(listKey);
  const { data: pages, ...result } = useServerPrefetchInfiniteQuery<GraphqlBody<Data>, Cursor>({
    ...(options as object),
    queryKey: keyOf(operation),
    initialPageParam,
    getNextPageParam,
    queryFn: ({ pageParam = initialPageParam }) =>
      fetchGraphql(
        { ...operation, variables: pageVariables(variables, pageParam) },
        { listKey, serverCacheTtl },
      ),
  });
  const data = useMemo(() => getNodes<NodeAt<Data, Path>>(pages, listKey), [pages, listKey]);
  return { ...result, data };
}

/** What a server prefetches, everybody else reads as any other query. */
export const useSaleorSSRQuery: typeof useGraphqlQuery = isServer
  ? useSaleorPrefetchGraphqlQuery
  : useGraphqlQuery;

export const useSaleorSSRInfiniteQuery = isServer
  ? useSaleorPrefetchGraphqlInfiniteQuery
  : useGraphqlInfiniteQuery;
