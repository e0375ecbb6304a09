import { type QueryFilters, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import type { QueryKey } from './types';
import { useFetchApiMutation } from './useFetchApiMutation';

type ValueChange<Value> = { from: Value; to: Value };

type Options<Value> = {
  /** Identifies the changed item. Several changes of the same item are sent one after the other. */
  mutationKey: QueryKey;
  mutationFn: (newValue: Value) => Promise<unknown>;
  /** The cached queries that contain the value. */
  affectedQueries: QueryFilters;
  /** Writes a value into the affected queries that are cached. */
  updateCache: (value: Value) => void;
  /** Refetch after a success, too, because the server changes more than the app can predict. */
  refetchOnSuccess?: boolean;
  onSuccess?: (value: Value) => void;
};

/**
 * Shows a new value at once and then sends it. A fetch in progress can't overwrite the new value. After an error, the
 * previous value is restored and the queries are refetched, because the change may have taken effect.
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
  /**
   * The value to restore after an error. `isConfirmed` is false if we can't be sure that the server has this value: an
   * earlier change failed, but may have been saved.
   */
  const stateToRestore = useRef<{ value: Value; isConfirmed: boolean }>(undefined);

  function writeValueToCache(value: Value) {
    updateCache(value);
    // A fetch that is in progress may return the old value. Write the new one again when it has finished.
    for (const query of client.getQueryCache().findAll({ ...affectedQueries, fetchStatus: 'fetching' }))
      query.promise?.then(
        () => updateCache(value),
        () => {},
      );
  }

  return useFetchApiMutation<unknown, ValueChange<Value>>({
    mutationKey,
    scope: { id: JSON.stringify(mutationKey) },
    mutationFn: ({ to: newValue }) => mutationFn(newValue),
    onSuccess: (_response, { to: newValue }) => onSuccess?.(newValue),
    onMutate({ from: previousValue, to: newValue }) {
      stateToRestore.current ??= { value: previousValue, isConfirmed: true };
      writeValueToCache(newValue);
    },
    onSettled(_response, error, { to: newValue }) {
      const { value = newValue, isConfirmed = true } = stateToRestore.current ?? {};
      const serverState = error ? { value, isConfirmed: false } : { value: newValue, isConfirmed };
      // Another change of the same item is still pending, so keep showing its value.
      if (client.isMutating({ mutationKey, exact: true }) > 1) {
        stateToRestore.current = serverState;
        return;
      }
      stateToRestore.current = undefined;
      writeValueToCache(serverState.value);
      if (refetchOnSuccess || !serverState.isConfirmed) client.invalidateQueries(affectedQueries);
    },
  });
}
