import { extendResult } from '@mirvela/data/src/query/extendResult';
import {
  type FetchApiQueryOptions,
  type FetchApiQueryResult,
  useFetchApiQuery,
} from '@mirvela/data/src/query/useFetchApiQuery';
import { fetchUnlessPrefetched, type GraphqlBody, keyOf, type Operation } from './requests';

export type GraphqlQueryOptions<Data, Variables> = Operation<Data, Variables> &
  Omit<FetchApiQueryOptions<GraphqlBody<Data>>, 'queryKey' | 'queryFn' | 'select'>;

export type GraphqlQueryResult<Data> = Omit<FetchApiQueryResult<GraphqlBody<Data>>, 'data'> & {
  data?: Data | null;
};

/** Reads from the shop through the shared cache. */
export function useGraphqlQuery<Data, Variables>({
  query,
  variables,
  operationName,
  ...options
}: GraphqlQueryOptions<Data, Variables>): GraphqlQueryResult<Data> {
  const operation = { operationName, query, variables };
  return unwrapData(
    useFetchApiQuery<GraphqlBody<Data>>({
      ...options,
      queryKey: keyOf(operation),
      queryFn: () => fetchUnlessPrefetched(operation),
    }),
  );
}

/** The answer's content in place of its envelope. */
export const unwrapData = <Data>(result: FetchApiQueryResult<GraphqlBody<Data>>) =>
  extendResult<GraphqlQueryResult<Data>>(result, {
    get data() {
      return result.data?.data;
    },
  });
