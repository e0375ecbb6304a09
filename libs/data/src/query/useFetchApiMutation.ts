import { type UseMutationOptions, type UseMutationResult, useMutation } from '@tanstack/react-query';
import { handOn } from './handOn';
import { callStatus, type FailureStatus } from './status';
import type { CallOptions } from './types';

export type FetchApiMutationOptions<Result, Variables> = CallOptions &
  Omit<UseMutationOptions<Result, unknown, Variables>, 'meta'>;

export type FetchApiMutationResult<Result, Variables> = Omit<
  UseMutationResult<Result, unknown, Variables>,
  'status' | 'error' | 'isPending'
> &
  FailureStatus & {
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
  const { silent, meta, ...rest } = options;
  const result = useMutation({ ...rest, meta: { ...meta, silent } });
  return handOn(result, callStatus(result), { isLoading: result.isPending }, options);
}
