import {
  type UseMutationOptions,
  type UseMutationResult,
  useMutation,
  useQueryClient,
} from '@tanstack/react-query';
import { addFieldsToQueryResult } from './addFieldsToQueryResult';
import { type ErrorDetails, getStatusFields } from './status';
import type { QueryKey, RequestOptions } from './types';

export type FetchApiMutationOptions<Result, Variables> = RequestOptions &
  Omit<UseMutationOptions<Result, unknown, Variables>, 'meta'> & {
    /**
     * Keys of the queries whose data the mutation changes on the server. The first elements of a key are enough. The
     * queries are refetched after each call, also after an error: the mutation may have taken effect nevertheless.
     */
    queriesToRefetch?: QueryKey[];
    /** Set this if `onSuccess` updates the cache itself. The queries are then refetched only after an error. */
    refetchesOnlyOnError?: boolean;
  };

export type FetchApiMutationResult<Result, Variables> = Omit<
  UseMutationResult<Result, unknown, Variables>,
  'status' | 'error' | 'isPending'
> &
  ErrorDetails & {
    status: 'idle' | 'loading' | 'error' | 'success';
    isLoading: boolean;
  } & FetchApiMutationOptions<Result, Variables>;

/**
 * Sends a change to a server. Pass handlers in the options: those passed to `mutate` aren't called if the screen
 * unmounts before the response.
 */
export function useFetchApiMutation<Result, Variables = void>(
  options: FetchApiMutationOptions<Result, Variables>,
): FetchApiMutationResult<Result, Variables> {
  const { silent, meta, queriesToRefetch = [], refetchesOnlyOnError = false, ...mutationOptions } = options;
  const client = useQueryClient();
  const result = useMutation({
    ...mutationOptions,
    meta: { ...meta, silent },
    onSettled(...settledArgs) {
      const [, error] = settledArgs;
      if (error || !refetchesOnlyOnError)
        for (const queryKey of queriesToRefetch) client.invalidateQueries({ queryKey });
      return mutationOptions.onSettled?.(...settledArgs);
    },
  });
  return addFieldsToQueryResult(result, getStatusFields(result), { isLoading: result.isPending }, options);
}
