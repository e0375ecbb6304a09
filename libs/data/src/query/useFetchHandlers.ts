import { hashKey, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import type { FetchOptions } from './types';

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
      // Later, so that a handler which fails does not fail the fetch.
      if (action.type === 'success' && !action.manual) queueMicrotask(() => succeeded(query.state.data));
      if (action.type === 'error') queueMicrotask(() => failed(action.error));
    });
  }, [cache, hash, listens]);
}
