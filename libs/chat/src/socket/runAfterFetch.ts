import type { QueryKey } from '@mirvela/data/src/query/types';
import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';

export type QueryCacheAccess = ReturnType<typeof useQueryClient>;

/**
 * Calls `callback` after the running fetch of a query succeeds. Does nothing if no fetch is running. Use it after
 * updating the cache: the fetch may return older data and overwrite the update.
 */
export function runAfterFetch({ queryClient }: QueryCacheAccess, queryKey: QueryKey, callback: () => void) {
  const queryCache = queryClient.getQueryCache();
  const query = queryCache.find({ queryKey, exact: true });
  if (!query || query.state.fetchStatus === 'idle') return;
  const unsubscribe = queryCache.subscribe((event) => {
    if (event.query !== query) return;
    if (event.type === 'removed') return unsubscribe();
    if (event.type !== 'updated') return;
    const { action } = event;
    const hasFetched = action.type === 'success' && !action.manual;
    if (hasFetched || action.type === 'error' || action.type === 'setState') unsubscribe();
    if (hasFetched) callback();
  });
}
