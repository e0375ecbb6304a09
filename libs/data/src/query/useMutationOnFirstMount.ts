import { useMutationState, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { getErrorDetails } from './status';
import type { QueryKey } from './types';

/**
 * Runs a mutation when a page mounts, but only once per key, even if the page mounts again. The mutation needs the same
 * `mutationKey` and an infinite `gcTime`, so that its result stays cached. `onEarlierSuccess` is called if the page
 * mounts again after the mutation has succeeded.
 */
export function useMutationOnFirstMount<Result>(
  mutationKey: QueryKey,
  startMutation: () => void,
  onEarlierSuccess: (result: Result) => void,
) {
  const cache = useQueryClient().getMutationCache();
  const startOnce = useEffectEvent(() => {
    const earlierMutation = cache.find<Result>({ mutationKey, exact: true });
    if (!earlierMutation) startMutation();
    else if (earlierMutation.state.status === 'success')
      onEarlierSuccess(earlierMutation.state.data as Result);
  });
  const keyText = mutationKey.join();
  useEffect(() => startOnce(), [keyText]);

  const [state] = useMutationState({
    filters: { mutationKey, exact: true },
    select: (mutation) => mutation.state,
  });
  const isError = state?.status === 'error';
  return {
    /** Runs the mutation again after an error. */
    onRetry() {
      const lastMutation = cache.find({ mutationKey, exact: true });
      if (!lastMutation || lastMutation.state.status === 'pending') return;
      cache.remove(lastMutation);
      startMutation();
    },
    data: state?.data as Result | undefined,
    isLoading: !isError && state?.status !== 'success',
    isError,
    error: getErrorDetails(state?.error).error,
  };
}
