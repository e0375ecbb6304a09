import {
  type UseMutationOptions,
  type UseMutationResult,
  useMutation,
  useQueryClient,
} from '@tanstack/react-query';
import { extendResult } from './extendResult';
import { type ErrorStatus, getCallStatus } from './status';
import type { CallOptions, QueryKey } from './types';

export type FetchApiMutationOptions<Result, Variables> = CallOptions &
  Omit<UseMutationOptions<Result, unknown, Variables>, 'meta'> & {
    /**
     * What the write changes on the server, as the beginnings of keys. It is invalidated after each call, also after a
     * failure: a write whose answer was lost may have taken effect.
     */
    invalidates?: QueryKey[];
    /** The hook's own `onSuccess` brings the cache up to date, so that only a failure invalidates it. */
    invalidatesOnlyOnError?: boolean;
  };

export type FetchApiMutationResult<Result, Variables> = Omit<
  UseMutationResult<Result, unknown, Variables>,
  'status' | 'error' | 'isPending'
> &
  ErrorStatus & {
    status: 'idle' | 'loading' | 'error' | 'success';
    isLoading: boolean;
  } & FetchApiMutationOptions<Result, Variables>;

/**
 * Writes to a server. Handlers belong into the options: those given to `mutate` are lost when the screen closes
 * before the answer comes.
 */
export function useFetchApiMutation<Result, Variables = void>(
  options: FetchApiMutationOptions<Result, Variables>,
): FetchApiMutationResult<Result, Variables> {
  const { silent, meta, invalidates = [], invalidatesOnlyOnError = false, ...rest } = options;
  const client = useQueryClient();
  const result = useMutation({
    ...rest,
    meta: { ...meta, silent },
    onSettled(...settled) {
      const [, failure] = settled;
      if (failure || !invalidatesOnlyOnError)
        for (const queryKey of invalidates) client.invalidateQueries({ queryKey });
      return rest.onSettled?.(...settled);
    },
  });
  return extendResult(result, getCallStatus(result), { isLoading: result.isPending }, options);
}
