import type { FetchApiRequestOptions } from '@mirvela/data/src/client/FetchApi';
import { prefetchRequest, getPrefetchedOrFetch } from '@mirvela/data/src/query/prefetch';
import { SaleorFetchApi } from '../client';
import type { TypedDocumentString } from '../documents';
import { URLS } from '../urls';
import { getConnection } from './connection';
import { ShopError } from './ShopError';

export type GraphqlError = { message?: string | null };

/** An answer as it came. It may list errors and still be a success to HTTP. */
export type GraphqlBody<Data> = { data?: Data | null; errors?: GraphqlError[]; extensions?: unknown };

export type Operation<Data, Variables> = {
  query: TypedDocumentString<Data, Variables>;
  variables?: Variables;
  operationName?: string;
};

/** Sends one document. What has no value isn't written. */
export const postGraphql = <Data, Variables>(
  { operationName, query, variables }: Operation<Data, Variables>,
  options?: FetchApiRequestOptions,
) =>
  SaleorFetchApi.instance.post<GraphqlBody<Data>>(
    URLS.GRAPHQL,
    { operationName, query: query.toString(), variables },
    options,
  );

/** Most of these errors speak to developers, in English. */
const PERSIAN = /[آ-ی]/;

type ReadOptions = Pick<FetchApiRequestOptions, 'serverCacheTtl'> & {
  /** Where the list stands that is asked for, with dots. */
  listKey?: string;
};

/**
 * Sends a query, which may be retried. Where the shop lists errors in place of what was asked for, the reading has
 * failed: what is cached stays. Errors beside data are none.
 */
export async function fetchGraphql<Data, Variables>(
  operation: Operation<Data, Variables>,
  { listKey, ...options }: ReadOptions = {},
) {
  const reply = await postGraphql(operation, { ...options, isReadOnly: true });
  const { data, errors } = reply.data;
  const found = listKey ? [getConnection(data, listKey)] : Object.values(data ?? {});
  if (errors?.length && found.every((value) => value == null))
    throw new ShopError(errors.filter(({ message }) => PERSIAN.test(message ?? '')));
  return reply;
}

/** Asks for what `useGraphqlQuery` will want in a moment. */
export const prefetchGraphql = <Data, Variables>(operation: Operation<Data, Variables>) =>
  prefetchRequest(JSON.stringify(keyOf(operation)), () => fetchGraphql(operation));

/** Takes what was asked ahead, or asks now. */
export const fetchUnlessPrefetched = <Data, Variables>(operation: Operation<Data, Variables>) =>
  getPrefetchedOrFetch(JSON.stringify(keyOf(operation)), () => fetchGraphql(operation));

export const keyOf = <Data, Variables>({ operationName, query, variables }: Operation<Data, Variables>) =>
  [operationName, query.toString(), variables] as const;
