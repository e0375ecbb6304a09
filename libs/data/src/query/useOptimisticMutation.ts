import { type QueryFilters, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import type { QueryKey } from './types';
import { useFetchApiMutation } from './useFetchApiMutation';

type Press<Value> = { from: Value; to: Value };

type Options<Value> = {
  /** Names what is pressed. Several presses on it are sent one after the other. */
  mutationKey: QueryKey;
  mutationFn: (to: Value) => Promise<unknown>;
  /** The cached queries that show it. */
  affectedQueries: QueryFilters;
  /** Writes a value into those of them that are cached. */
  updateCache: (value: Value) => void;
  /** Also after a success: the server makes more of a press than the app can know. */
  refetchOnSuccess?: boolean;
  onSuccess?: (value: Value) => void;
};

/**
 * An optimistic update: a press shows at once and is sent then. A fetch in flight doesn't undo it. Only a failure rolls
 * it back, and then refetches: the write may have taken effect.
 */
export function useOptimisticMutation<Value>({
  mutationKey,
  mutationFn,
  affectedQueries,
  updateCache,
  refetchOnSuccess = false,
  onSuccess,
}: Options<Value>) {
  const client = useQueryClient();
  /** What to roll back to: what held before the presses in flight, as far as the server has said. */
  const rollback = useRef<{ value: Value; isSure: boolean }>(undefined);

  function show(value: Value) {
    updateCache(value);
    for (const query of client.getQueryCache().findAll({ ...affectedQueries, fetchStatus: 'fetching' }))
      query.promise?.then(
        () => updateCache(value),
        () => {},
      );
  }

  return useFetchApiMutation<unknown, Press<Value>>({
    mutationKey,
    scope: { id: JSON.stringify(mutationKey) },
    mutationFn: ({ to }) => mutationFn(to),
    onSuccess: (_reply, { to }) => onSuccess?.(to),
    onMutate({ from, to }) {
      rollback.current ??= { value: from, isSure: true };
      show(to);
    },
    onSettled(_reply, failure, { to }) {
      const { value = to, isSure = true } = rollback.current ?? {};
      const now = failure ? { value, isSure: false } : { value: to, isSure };
      // A later press has the say.
      if (client.isMutating({ mutationKey, exact: true }) > 1) {
        rollback.current = now;
        return;
      }
      rollback.current = undefined;
      show(now.value);
      if (refetchOnSuccess || !now.isSure) client.invalidateQueries(affectedQueries);
    },
  });
}
