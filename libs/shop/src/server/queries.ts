import { isServer } from '@mirvela/core';
import {
  useServerPrefetchInfiniteQuery,
  useServerPrefetchQuery,
} from '@mirvela/data/src/query/serverPrefetch';
import { useMemo } from 'react';
import { type GraphqlBody, keyOf, type Operation, read } from '../graphql/call';
import { type Cursor, type NodeAt, nodesAt, pagingAt } from '../graphql/connection';
import {
  type GraphqlInfiniteQueryOptions,
  pageVariables,
  useGraphqlInfiniteQuery,
} from '../graphql/useGraphqlInfiniteQuery';
import { type GraphqlQueryOptions, useGraphqlQuery, withData } from '../graphql/useGraphqlQuery';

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
  return withData(
    useServerPrefetchQuery<GraphqlBody<Data>>({
      ...options,
      queryKey: keyOf(operation),
      queryFn: () => read(operation, { serverCacheTtl }),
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
  const { first, next } = pagingAt(listKey);
  const { data: pages, ...result } = useServerPrefetchInfiniteQuery<GraphqlBody<Data>, Cursor>({
    ...(options as object),
    queryKey: keyOf(operation),
    initialPageParam: first,
    getNextPageParam: next,
    queryFn: ({ pageParam = first }) =>
      read({ ...operation, variables: pageVariables(variables, pageParam) }, { listKey, serverCacheTtl }),
  });
  const data = useMemo(() => nodesAt<NodeAt<Data, Path>>(pages, listKey), [pages, listKey]);
  return { ...result, data };
}

/** What a server prefetches, everybody else reads as any other query. */
export const useSaleorSSRQuery: typeof useGraphqlQuery = isServer
  ? useSaleorPrefetchGraphqlQuery
  : useGraphqlQuery;

export const useSaleorSSRInfiniteQuery = isServer
  ? useSaleorPrefetchGraphqlInfiniteQuery
  : useGraphqlInfiniteQuery;
