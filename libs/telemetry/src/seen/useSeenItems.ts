import { useEffect, useRef, useState } from 'react';
import type { ViewabilityConfig, ViewToken } from 'react-native';

export type SeenEntry<Item = unknown> = { item: Item; index: number };

/** The fields of a visible row that all our list components provide. */
type VisibleRow<Item> = Pick<ViewToken<Item>, 'item' | 'isViewable'> & {
  key?: string;
  index?: number | null;
};

type Options<Item> = {
  viewabilityConfig?: ViewabilityConfig;
  /** `onSeen` is called as soon as this number of rows was seen. */
  bulkSize?: number;
  /** If fewer rows were seen, `onSeen` is called after this time. */
  debounceMs?: number;
  /** Pass the same function on each render (`useCallback`). A new function ends the current batch early. */
  onSeen?: (entries: SeenEntry<Item>[]) => void;
};

/** A row counts as seen when 80 percent of it was visible for two seconds. */
const DEFAULT_VIEWABILITY: ViewabilityConfig = { itemVisiblePercentThreshold: 80, minimumViewTime: 2000 };

/** Reports the list rows that the user has seen. Each row is reported once, in batches to save requests. */
export function useSeenItems<Item>({
  viewabilityConfig,
  bulkSize: batchSize = 10,
  debounceMs: maxWaitMs = 5000,
  onSeen,
}: Options<Item>) {
  const [initialViewabilityConfig] = useState(() => ({ ...DEFAULT_VIEWABILITY, ...viewabilityConfig }));
  const reportedIds = useRef(new Set<unknown>());
  const pendingEntries = useRef<SeenEntry<Item>[]>([]);
  const batchTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const batchLimits = useRef({ batchSize, maxWaitMs });
  const reportPendingRows = useRef(() => {});

  useEffect(() => {
    batchLimits.current = { batchSize, maxWaitMs };
  }, [batchSize, maxWaitMs]);

  useEffect(() => {
    const flush = () => {
      clearTimeout(batchTimer.current);
      batchTimer.current = undefined;
      const batch = pendingEntries.current;
      pendingEntries.current = [];
      if (batch.length) onSeen?.(batch);
    };
    reportPendingRows.current = flush;
    return flush;
  }, [onSeen]);

  // React Native's lists throw an error if this callback changes, so `useState` keeps the first one.
  const [onViewableItemsChanged] = useState(
    () =>
      ({ viewableItems }: { viewableItems: VisibleRow<Item>[] }) => {
        for (const { item, key, index, isViewable } of viewableItems) {
          if (!isViewable || item === undefined || item === null) continue;
          const id = key ?? (item as { id?: unknown }).id;
          if (reportedIds.current.has(id)) continue;
          reportedIds.current.add(id);
          pendingEntries.current.push({ item, index: index ?? -1 });
        }
        if (pendingEntries.current.length >= batchLimits.current.batchSize) reportPendingRows.current();
        else
          batchTimer.current ??= setTimeout(() => reportPendingRows.current(), batchLimits.current.maxWaitMs);
      },
  );

  return { viewabilityConfig: initialViewabilityConfig, onViewableItemsChanged };
}
