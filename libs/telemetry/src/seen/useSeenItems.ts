import { useEffect, useRef, useState } from 'react';
import type { ViewabilityConfig, ViewToken } from 'react-native';

export type SeenEntry<Item = unknown> = { item: Item; index: number };

/** What a list tells of a row: both the recycling and the virtual list give these. */
type Row<Item> = Pick<ViewToken<Item>, 'item' | 'isViewable'> & { key?: string; index?: number | null };

type Options<Item> = {
  viewabilityConfig?: ViewabilityConfig;
  /** The size of a batch that goes out at once … */
  bulkSize?: number;
  /** … and how long a smaller one waits for more rows. */
  debounceMs?: number;
  /** Give it a stable function: a new one gets a batch of its own. */
  onSeen?: (entries: SeenEntry<Item>[]) => void;
};

const SEEN: ViewabilityConfig = { itemVisiblePercentThreshold: 80, minimumViewTime: 2000 };

/** Collects the rows that a user has really seen, each once, and hands them on in batches. */
export function useSeenItems<Item>({
  viewabilityConfig,
  bulkSize = 10,
  debounceMs = 5000,
  onSeen,
}: Options<Item>) {
  const [settings] = useState(() => ({ ...SEEN, ...viewabilityConfig }));
  const reported = useRef(new Set<unknown>());
  const pending = useRef<SeenEntry<Item>[]>([]);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const limits = useRef({ bulkSize, debounceMs });
  const deliver = useRef(() => {});

  useEffect(() => {
    limits.current = { bulkSize, debounceMs };
  }, [bulkSize, debounceMs]);

  useEffect(() => {
    const flush = () => {
      clearTimeout(timer.current);
      timer.current = undefined;
      const batch = pending.current;
      pending.current = [];
      if (batch.length) onSeen?.(batch);
    };
    deliver.current = flush;
    return flush;
  }, [onSeen]);

  // Lists refuse a handler that changes while they live.
  const [onViewableItemsChanged] = useState(() => ({ viewableItems }: { viewableItems: Row<Item>[] }) => {
    for (const { item, key, index, isViewable } of viewableItems) {
      if (!isViewable || item === undefined || item === null) continue;
      const id = key ?? (item as { id?: unknown }).id;
      if (reported.current.has(id)) continue;
      reported.current.add(id);
      pending.current.push({ item, index: index ?? -1 });
    }
    if (pending.current.length >= limits.current.bulkSize) deliver.current();
    else timer.current ??= setTimeout(() => deliver.current(), limits.current.debounceMs);
  });

  return { viewabilityConfig: settings, onViewableItemsChanged };
}
