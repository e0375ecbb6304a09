import {
  type FetchApiMutationOptions,
  useFetchApiMutation,
} from '@mirvela/data/src/query/useFetchApiMutation';
import { DEFAULT_CHANNEL, SaleorFetchApi } from '../client';
import { URLS } from '../urls';
import type { GraphqlOperation, GraphqlResponse } from './requests';

type PostOptions = NonNullable<Parameters<typeof SaleorFetchApi.instance.post>[2]>;

export type GraphqlUploadOptions<Data, Variables> = Omit<GraphqlOperation<Data, Variables>, 'variables'> & {
  /** Name of the variable that contains the file. */
  fileProperty: keyof Variables & string;
  onUploadProgress?: PostOptions['onUploadProgress'];
} & Omit<FetchApiMutationOptions<GraphqlResponse<Data>, Omit<Variables, 'channel'>>, 'mutationFn'>;

/**
 * Uploads a file with a GraphQL mutation. JSON can't contain files, so the request is a form (`FormData`) with three
 * parts: the mutation, the name of the variable for the file, and the file.
 */
export function useGraphqlFromDataMutation<Data, Variables>({
  query,
  operationName,
  fileProperty: fileVariableName,
  onUploadProgress,
  ...options
}: GraphqlUploadOptions<Data, Variables>) {
  return useFetchApiMutation<GraphqlResponse<Data>, Omit<Variables, 'channel'>>({
    ...options,
    async mutationFn(callVariables) {
      const variables = { ...callVariables, [fileVariableName]: null, channel: DEFAULT_CHANNEL };
      const form = new FormData();
      form.append('operations', JSON.stringify({ operationName, query: query.toString(), variables }));
      form.append('map', JSON.stringify({ 1: [`variables.${fileVariableName}`] }));
      form.append('1', (callVariables as Variables)[fileVariableName] as Blob);
      const { data } = await SaleorFetchApi.instance.post<GraphqlResponse<Data>>(URLS.GRAPHQL, form, {
        onUploadProgress,
      });
      return data;
    },
  });
}
