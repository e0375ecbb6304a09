import { useMutationState, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { getErrorStatus } from './status';
import type { QueryKey } from './types';

/**
 * Writes as soon as a page mounts, and once for each key, however often it renders or mounts again. The mutation has
 * the same key and is kept for good (`gcTime`). `arrive` does what its `onSuccess` did in vain for who had left before the
 * answer, and comes back after it.
 */
export function useMutationOnMount<Result>(
  mutationKey: QueryKey,
  write: () => void,
  arrive: (result: Result) => void,
) {
  const cache = useQueryClient().getMutationCache();
  const begin = useEffectEvent(() => {
    const earlier = cache.find<Result>({ mutationKey, exact: true });
    if (!earlier) write();
    else if (earlier.state.status === 'success') arrive(earlier.state.data as Result);
  });
  const key = mutationKey.join();
  useEffect(() => begin(), [key]);

  const [state] = useMutationState({
    filters: { mutationKey, exact: true },
    select: (mutation) => mutation.state,
  });
  const isError = state?.status === 'error';
  return {
    /** Writes again, for who asks for it after a failure. */
    onRetry() {
      const failed = cache.find({ mutationKey, exact: true });
      if (!failed || failed.state.status === 'pending') return;
      cache.remove(failed);
      write();
    },
    data: state?.data as Result | undefined,
    isLoading: !isError && state?.status !== 'success',
    isError,
    error: getErrorStatus(state?.error).error,
  };
}
