import type { ApiResponse } from '@mirvela/data/src/query/types';
import {
  type PagedQueryOptions,
  type PagedQueryResult,
  usePagedQuery,
} from '@mirvela/data/src/query/usePagedQuery';
import { useMemo } from 'react';
import { createCursorPaging, type ListItemAt, type PagingVariables } from './pagedLists';
import { fetchGraphql, type GraphqlOperation, type GraphqlResponse, getQueryKey } from './requests';

export type GraphqlInfiniteQueryOptions<Data, Variables, Path extends string> = Omit<
  PagedQueryOptions<GraphqlResponse<Data>, PagingVariables>,
  'queryKey' | 'queryFn'
> &
  Omit<GraphqlOperation<Data, Variables>, 'variables'> & {
    /** Path to the list in the response data, such as "me.orders". */
    listKey: Path;
    /** Variables of the query. They override the paging variables, so you can set the page size with `first`. */
    variables?: Partial<Variables>;
  };

/** Returns the variables for fetching one page. Defined values in `listVariables` override the paging variables. */
export const getPageVariables = <Variables>(
  listVariables: Partial<Variables> = {},
  pagingVariables: PagingVariables,
) => {
  const definedVariables = Object.entries(listVariables).filter(([, value]) => value !== undefined);
  return { ...pagingVariables, ...Object.fromEntries(definedVariables) } as Variables;
};

/** Fetches a list from the shop server page by page. `data` contains the items of all pages loaded so far. */
export function useGraphqlInfiniteQuery<Data, Variables, Path extends string>({
  query,
  variables,
  operationName,
  listKey: listPath,
  ...options
}: GraphqlInfiniteQueryOptions<Data, Variables, Path>): PagedQueryResult<
  ListItemAt<Data, Path>,
  GraphqlResponse<Data>
> {
  const paging = useMemo(() => createCursorPaging<Data, ListItemAt<Data, Path>>(listPath), [listPath]);
  const operation = { operationName, query, variables } as GraphqlOperation<Data, Variables>;
  return usePagedQuery<GraphqlResponse<Data>, PagingVariables, ListItemAt<Data, Path>, GraphqlResponse<Data>>(
    {
      ...options,
      queryKey: getQueryKey(operation),
      queryFn: ({ pageParam }): Promise<ApiResponse<GraphqlResponse<Data>>> =>
        fetchGraphql(
          { ...operation, variables: getPageVariables(variables, pageParam) },
          { listKey: listPath },
        ),
    },
    paging,
  );
}
