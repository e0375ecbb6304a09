import type { QueryKey } from '@mirvela/data/src/query/types';
import type { useQueryClient } from '@mirvela/data/src/query/useQueryClient';

export type Cache = ReturnType<typeof useQueryClient>;

/**
 * An answer that is on its way may be older than what has just happened, and would take it away again. This says it
 * once more when the answer is there.
 */
export function whenRead({ queryClient }: Cache, queryKey: QueryKey, sayAgain: () => void) {
  const queries = queryClient.getQueryCache();
  const query = queries.find({ queryKey, exact: true });
  if (!query || query.state.fetchStatus === 'idle') return;
  const stop = queries.subscribe((event) => {
    if (event.query !== query) return;
    if (event.type === 'removed') return stop();
    if (event.type !== 'updated') return;
    const { action } = event;
    const isRead = action.type === 'success' && !action.manual;
    if (isRead || action.type === 'error' || action.type === 'setState') stop();
    if (isRead) sayAgain();
  });
}
