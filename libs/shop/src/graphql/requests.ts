import type { FetchApiRequestOptions } from '@mirvela/data/src/client/FetchApi';
import { getPrefetchedResponseOrFetch, prefetchRequest } from '@mirvela/data/src/query/prefetch';
import { SaleorFetchApi } from '../client';
import type { TypedDocumentString } from '../documents';
import { URLS } from '../urls';
import { getListAtPath } from './pagedLists';
import { ShopError } from './ShopError';

export type GraphqlError = { message?: string | null };

/** Body of a GraphQL response. It can list errors although the HTTP status is 200. */
export type GraphqlResponse<Data> = { data?: Data | null; errors?: GraphqlError[]; extensions?: unknown };

export type GraphqlOperation<Data, Variables> = {
  query: TypedDocumentString<Data, Variables>;
  variables?: Variables;
  operationName?: string;
};

/** Sends a GraphQL query or mutation to the shop server. Errors listed in the response don't throw. */
export const postGraphql = <Data, Variables>(
  { operationName, query, variables }: GraphqlOperation<Data, Variables>,
  options?: FetchApiRequestOptions,
) =>
  SaleorFetchApi.instance.post<GraphqlResponse<Data>>(
    URLS.GRAPHQL,
    { operationName, query: query.toString(), variables },
    options,
  );

/** Detects messages that can be shown to users. Most error messages of the server are in English, for developers. */
const PERSIAN_LETTER = /[آ-ی]/;

type ReadOptions = Pick<FetchApiRequestOptions, 'serverCacheTtl'> & {
  /** Path to the requested list in the response data, such as "me.orders". */
  listKey?: string;
};

/**
 * Sends a GraphQL query. If the response lists errors and contains no data, this function throws, so that the cached
 * data is kept. If at least some of the requested data has arrived, the errors are ignored.
 */
export async function fetchGraphql<Data, Variables>(
  operation: GraphqlOperation<Data, Variables>,
  { listKey: listPath, ...options }: ReadOptions = {},
) {
  const response = await postGraphql(operation, { ...options, isReadOnly: true });
  const { data, errors } = response.data;
  const requestedValues = listPath ? [getListAtPath(data, listPath)] : Object.values(data ?? {});
  if (errors?.length && requestedValues.every((value) => value == null))
    throw new ShopError(errors.filter(({ message }) => PERSIAN_LETTER.test(message ?? '')));
  return response;
}

/** Sends a query before the component that needs it is mounted. `useGraphqlQuery` then uses the response. */
export const prefetchGraphql = <Data, Variables>(operation: GraphqlOperation<Data, Variables>) =>
  prefetchRequest(JSON.stringify(getQueryKey(operation)), () => fetchGraphql(operation));

/** Returns the response of `prefetchGraphql` if there is one, otherwise sends the query. */
export const getPrefetchedOrFetch = <Data, Variables>(operation: GraphqlOperation<Data, Variables>) =>
  getPrefetchedResponseOrFetch(JSON.stringify(getQueryKey(operation)), () => fetchGraphql(operation));

export const getQueryKey = <Data, Variables>({
  operationName,
  query,
  variables,
}: GraphqlOperation<Data, Variables>) => [operationName, query.toString(), variables] as const;
