import { type QueryFilters, useQueryClient } from '@tanstack/react-query';
import { useRef } from 'react';
import type { QueryKey } from './types';
import { useFetchApiMutation } from './useFetchApiMutation';

type Press<Value> = { from: Value; to: Value };

type Options<Value> = {
  /** Names what is pressed. Several presses on it are sent one after the other. */
  mutationKey: QueryKey;
  mutationFn: (to: Value) => Promise<unknown>;
  /** The entries that show it. */
  shownIn: QueryFilters;
  /** Writes a value into those of them that are cached. */
  patch: (value: Value) => void;
  /** The server makes more of a press than the app can know. */
  readsAgain?: boolean;
  onSuccess?: (value: Value) => void;
};

/**
 * A press that shows at once and is sent then. Answers that are older than it don't take it back. Only a failure does,
 * after which the server is asked what holds: the write may have taken effect.
 */
export function usePressMutation<Value>({
  mutationKey,
  mutationFn,
  shownIn,
  patch,
  readsAgain = false,
  onSuccess,
}: Options<Value>) {
  const client = useQueryClient();
  /** What held before the presses that are on their way, as far as the server has said. */
  const held = useRef<{ value: Value; isSure: boolean }>(undefined);

  function show(value: Value) {
    patch(value);
    for (const query of client.getQueryCache().findAll({ ...shownIn, fetchStatus: 'fetching' }))
      query.promise?.then(
        () => patch(value),
        () => {},
      );
  }

  return useFetchApiMutation<unknown, Press<Value>>({
    mutationKey,
    scope: { id: JSON.stringify(mutationKey) },
    mutationFn: ({ to }) => mutationFn(to),
    onSuccess: (_reply, { to }) => onSuccess?.(to),
    onMutate({ from, to }) {
      held.current ??= { value: from, isSure: true };
      show(to);
    },
    onSettled(_reply, failure, { to }) {
      const { value = to, isSure = true } = held.current ?? {};
      const now = failure ? { value, isSure: false } : { value: to, isSure };
      // A later press has the say.
      if (client.isMutating({ mutationKey, exact: true }) > 1) {
        held.current = now;
        return;
      }
      held.current = undefined;
      show(now.value);
      if (readsAgain || !now.isSure) client.invalidateQueries(shownIn);
    },
  });
}
