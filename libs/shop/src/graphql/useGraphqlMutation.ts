import type { FetchApiRequestOptions } from '@mirvela/data/src/client/FetchApi';
import {
  type FetchApiMutationOptions,
  useFetchApiMutation,
} from '@mirvela/data/src/query/useFetchApiMutation';
import { DEFAULT_CHANNEL } from '../client';
import { type GraphqlOperation, type GraphqlResponse, postGraphql } from './requests';
import { throwIfMutationFailed } from './ShopError';

export type GraphqlMutationOptions<Data, Variables> = Omit<GraphqlOperation<Data, Variables>, 'variables'> & {
  /**
   * Field of `data` with the mutation's result. If it is missing or lists errors, the mutation fails with a
   * `ShopError`.
   */
  mutationResultField?: keyof Data;
  requestOptions?: FetchApiRequestOptions;
  /** Variables to send unless `mutate` is called with other values. */
  defaultVariables?: Partial<Variables>;
} & Omit<FetchApiMutationOptions<GraphqlResponse<Data>, Omit<Variables, 'channel'>>, 'mutationFn'>;

/**
 * Runs a GraphQL mutation on the shop server, without retries. The server can list errors in a response with the status
 * 200. Set `mutationResultField` to treat them as failures.
 */
export function useGraphqlMutation<Data, Variables>({
  query,
  operationName,
  mutationResultField,
  requestOptions,
  defaultVariables,
  ...options
}: GraphqlMutationOptions<Data, Variables>) {
  return useFetchApiMutation<GraphqlResponse<Data>, Omit<Variables, 'channel'>>({
    ...options,
    async mutationFn(callVariables) {
      const variables = { ...defaultVariables, ...callVariables, channel: DEFAULT_CHANNEL } as Variables;
      const { data } = await postGraphql({ operationName, query, variables }, requestOptions);
      if (mutationResultField) throwIfMutationFailed(data, mutationResultField);
      return data;
    },
  });
}
