import { hashKey, keepPreviousData, type QueryClient, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import type { FetchOptions, QueryKey } from './types';

/** Turns our options into those of TanStack Query. */
export const toQueryOptions = <Fetched>({
  silent,
  meta,
  cacheTime,
  keepPreviousData: keepsPrevious,
  onSuccess,
  onError,
  ...rest
}: FetchOptions<Fetched>) => ({
  ...rest,
  meta: { ...meta, silent },
  ...(cacheTime !== undefined && { gcTime: cacheTime }),
  ...(keepsPrevious && { placeholderData: keepPreviousData }),
});

type Result = { status: string; error: unknown; isPending: boolean; isLoading: boolean };

export const getFetchStatus = (result: Result, client: QueryClient, queryKey: QueryKey) => ({
  get isLoading() {
    return result.isPending;
  },
  get isInitialLoading() {
    return result.isLoading;
  },
  remove: () => client.removeQueries({ queryKey, exact: true }),
});

/**
 * Tells a mounted hook of each fetch of its entry, whoever asked for it. Stands before the query itself, so that it
 * listens when the first fetch begins.
 */
export function useFetchHandlers<Fetched>({ queryKey, onSuccess, onError }: FetchOptions<Fetched>) {
  const cache = useQueryClient().getQueryCache();
  const hash = hashKey(queryKey);
  const listens = Boolean(onSuccess || onError);
  const succeeded = useEffectEvent((fetched: Fetched) => onSuccess?.(fetched));
  const failed = useEffectEvent((failure: unknown) => onError?.(failure));

  useEffect(() => {
    if (!listens) return;
    return cache.subscribe((event) => {
      if (event.type !== 'updated' || event.query.queryHash !== hash) return;
      const { action, query } = event;
      // A moment later, so that a handler that fails doesn't fail the fetch.
      if (action.type === 'success' && !action.manual) queueMicrotask(() => succeeded(query.state.data));
      if (action.type === 'error') queueMicrotask(() => failed(action.error));
    });
  }, [cache, hash, listens]);
}
