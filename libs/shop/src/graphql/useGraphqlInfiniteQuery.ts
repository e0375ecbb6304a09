import type { ApiResponse } from '@mirvela/data/src/query/types';
import {
  type PagedQueryOptions,
  type PagedQueryResult,
  usePagedQuery,
} from '@mirvela/data/src/query/usePagedQuery';
import { useMemo } from 'react';
import { type Cursor, createCursorPaging, type NodeAt } from './connection';
import { fetchGraphql, type GraphqlBody, keyOf, type Operation } from './requests';

export type GraphqlInfiniteQueryOptions<Data, Variables, Path extends string> = Omit<
  PagedQueryOptions<GraphqlBody<Data>, Cursor>,
  'queryKey' | 'queryFn'
> &
  Omit<Operation<Data, Variables>, 'variables'> & {
    /** Where the list stands in the data, with dots: "me.orders". */
    listKey: Path;
    /** They go before those of the page: with `first` they fix the size of every page. */
    variables?: Partial<Variables>;
  };

/** The variables of one page: its cursor, unless the list fixes its own. */
export const pageVariables = <Variables>(own: Partial<Variables> = {}, page: Cursor) => {
  const present = Object.entries(own).filter(([, value]) => value !== undefined);
  return { ...page, ...Object.fromEntries(present) } as Variables;
};

/** Reads a list of the shop page by page. `data` holds the nodes of all pages so far. */
export function useGraphqlInfiniteQuery<Data, Variables, Path extends string>({
  query,
  variables,
  operationName,
  listKey,
  ...options
}: GraphqlInfiniteQueryOptions<Data, Variables, Path>): PagedQueryResult<
  NodeAt<Data, Path>,
  GraphqlBody<Data>
> {
  const paging = useMemo(() => createCursorPaging<Data, NodeAt<Data, Path>>(listKey), [listKey]);
  const operation = { operationName, query, variables } as Operation<Data, Variables>;
  return usePagedQuery<GraphqlBody<Data>, Cursor, NodeAt<Data, Path>, GraphqlBody<Data>>(
    {
      ...options,
      queryKey: keyOf(operation),
      queryFn: ({ pageParam }): Promise<ApiResponse<GraphqlBody<Data>>> =>
        fetchGraphql({ ...operation, variables: pageVariables(variables, pageParam) }, { listKey }),
    },
    paging,
  );
}
