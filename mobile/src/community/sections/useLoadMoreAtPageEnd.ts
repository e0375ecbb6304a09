import { createContext, useContext, useEffect, useEffectEvent } from 'react';

/**
 * The load-more functions of all question lists on a page. Only one of these lists scrolls and detects the page end.
 */
export const LoadMoreCallbacksContext = createContext<Set<() => void> | undefined>(undefined);

/**
 * Returns the `onEndReached` function for the list that scrolls. It loads more items in all question lists of the page,
 * because the other lists never receive scroll events.
 */
export function useLoadMoreAtPageEnd(loadMore: () => void) {
  const loadMoreCallbacks = useContext(LoadMoreCallbacksContext);
  const loadMoreWithLatestProps = useEffectEvent(loadMore);
  useEffect(() => {
    if (!loadMoreCallbacks) return;
    const callback = () => loadMoreWithLatestProps();
    loadMoreCallbacks.add(callback);
    return () => {
      loadMoreCallbacks.delete(callback);
    };
  }, [loadMoreCallbacks]);
  return () => {
    for (const loadMoreOfList of loadMoreCallbacks ?? [loadMore]) loadMoreOfList();
  };
}
