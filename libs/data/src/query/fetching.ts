import { hashKey, keepPreviousData, type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import type { FetchOptions, QueryKey } from './types';

/** Converts the options of our hooks to those of TanStack Query. */
export const toQueryOptions = <Fetched>({
  silent,
  meta,
  cacheTime,
  keepPreviousData: keepsPreviousData,
  onSuccess,
  onError,
  ...queryOptions
}: FetchOptions<Fetched>) => ({
  ...queryOptions,
  meta: { ...meta, silent },
  ...(cacheTime !== undefined && { gcTime: cacheTime }),
  ...(keepsPreviousData && { placeholderData: keepPreviousData }),
});

type QueryState = { status: string; error: unknown; isPending: boolean; isLoading: boolean };

export const getQueryStatusFields = (result: QueryState, client: QueryClient, queryKey: QueryKey) => ({
  get isLoading() {
    return result.isPending;
  },
  get isInitialLoading() {
    return result.isLoading;
  },
  remove: () => client.removeQueries({ queryKey, exact: true }),
});

/**
 * Calls `onSuccess` and `onError` after each fetch of the key, also if another component started the fetch. Call this
 * before `useQuery` in a hook: otherwise the first fetch starts before this effect subscribes.
 */
export function useCallHandlersAfterFetch<Fetched>({ queryKey, onSuccess, onError }: FetchOptions<Fetched>) {
  const cache = useQueryClient().getQueryCache();
  const queryHash = hashKey(queryKey);
  const hasHandlers = Boolean(onSuccess || onError);
  const handleSuccess = useEffectEvent((fetched: Fetched) => onSuccess?.(fetched));
  const handleError = useEffectEvent((error: unknown) => onError?.(error));

  useEffect(() => {
    if (!hasHandlers) return;
    return cache.subscribe((event) => {
      if (event.type !== 'updated' || event.query.queryHash !== queryHash) return;
      const { action, query } = event;
      // Call the handler in a microtask. An exception in it would otherwise make the fetch fail.
      if (action.type === 'success' && !action.manual) queueMicrotask(() => handleSuccess(query.state.data));
      if (action.type === 'error') queueMicrotask(() => handleError(action.error));
    });
  }, [cache, queryHash, hasHandlers]);
}
