import type { FetchApiRequestOptions } from '@mirvela/data/src/client/FetchApi';
import {
  type FetchApiMutationOptions,
  useFetchApiMutation,
} from '@mirvela/data/src/query/useFetchApiMutation';
import { DEFAULT_CHANNEL } from '../client';
import { type GraphqlBody, type Operation, postGraphql } from './requests';
import { throwPayloadErrors } from './ShopError';

export type GraphqlMutationOptions<Data, Variables> = Omit<Operation<Data, Variables>, 'variables'> & {
  /** The root field whose payload says whether the shop agreed: without its consent the mutation fails. */
  payloadField?: keyof Data;
  requestOptions?: FetchApiRequestOptions;
  /** What goes along where the call says nothing else. */
  defaultVariables?: Partial<Variables>;
} & Omit<FetchApiMutationOptions<GraphqlBody<Data>, Omit<Variables, 'channel'>>, 'mutationFn'>;

/** Writes to the shop, once. The result is the whole answer, which may list errors. */
export function useGraphqlMutation<Data, Variables>({
  query,
  operationName,
  payloadField,
  requestOptions,
  defaultVariables,
  ...options
}: GraphqlMutationOptions<Data, Variables>) {
  return useFetchApiMutation<GraphqlBody<Data>, Omit<Variables, 'channel'>>({
    ...options,
    async mutationFn(given) {
      const variables = { ...defaultVariables, ...given, channel: DEFAULT_CHANNEL } as Variables;
      const { data } = await postGraphql({ operationName, query, variables }, requestOptions);
      if (payloadField) throwPayloadErrors(data, payloadField);
      return data;
    },
  });
}
