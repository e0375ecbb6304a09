import { addFieldsToQueryResult } from '@mirvela/data/src/query/addFieldsToQueryResult';
import {
  type FetchApiQueryOptions,
  type FetchApiQueryResult,
  useFetchApiQuery,
} from '@mirvela/data/src/query/useFetchApiQuery';
import { type GraphqlOperation, type GraphqlResponse, getPrefetchedOrFetch, getQueryKey } from './requests';

export type GraphqlQueryOptions<Data, Variables> = GraphqlOperation<Data, Variables> &
  Omit<FetchApiQueryOptions<GraphqlResponse<Data>>, 'queryKey' | 'queryFn' | 'select'>;

export type GraphqlQueryResult<Data> = Omit<FetchApiQueryResult<GraphqlResponse<Data>>, 'data'> & {
  data?: Data | null;
};

/** Runs a GraphQL query on the shop server. Components with the same query and variables share one cached result. */
export function useGraphqlQuery<Data, Variables>({
  query,
  variables,
  operationName,
  ...options
}: GraphqlQueryOptions<Data, Variables>): GraphqlQueryResult<Data> {
  const operation = { operationName, query, variables };
  return unwrapGraphqlResponse(
    useFetchApiQuery<GraphqlResponse<Data>>({
      ...options,
      queryKey: getQueryKey(operation),
      queryFn: () => getPrefetchedOrFetch(operation),
    }),
  );
}

/** Replaces the GraphQL response `{ data, errors }` in a query result by its `data`. */
export const unwrapGraphqlResponse = <Data>(result: FetchApiQueryResult<GraphqlResponse<Data>>) =>
  addFieldsToQueryResult<GraphqlQueryResult<Data>>(result, {
    get data() {
      return result.data?.data;
    },
  });
