import type { FetchApiRequestOptions } from '@mirvela/data/src/client/FetchApi';
import { SaleorFetchApi } from '../client';
import type { TypedDocumentString } from '../documents';
import { URLS } from '../urls';

export type GraphqlError = { message?: string | null };

/** An answer as it came. It may list errors and still be a success to HTTP. */
export type GraphqlBody<Data> = { data?: Data | null; errors?: GraphqlError[]; extensions?: unknown };

export type Operation<Data, Variables> = {
  query: TypedDocumentString<Data, Variables>;
  variables?: Variables;
  operationName?: string;
};

/** Sends one document. What has no value isn't written. */
export const call = <Data, Variables>(
  { operationName, query, variables }: Operation<Data, Variables>,
  options?: FetchApiRequestOptions,
) =>
  SaleorFetchApi.instance.post<GraphqlBody<Data>>(
    URLS.GRAPHQL,
    { operationName, query: query.toString(), variables },
    options,
  );

/** Sends a query, which may be retried. */
export const read = <Data, Variables>(operation: Operation<Data, Variables>) =>
  call(operation, { isRead: true });

export const keyOf = <Data, Variables>({ operationName, query, variables }: Operation<Data, Variables>) =>
  [operationName, query.toString(), variables] as const;
