import { useAccount } from '@mirvela/data/src/account/useAccount';
import { memoryOf } from '@mirvela/data/src/store/memory';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { nextUnsent, type Unsent, type UnsentEvent } from './unsent';

/** Keeps what she writes in one place, if there is anything. It hears of a text also when the field has gone. */
export function createPlace<Quoted>() {
  const readers = new Set<() => void>();
  let unsent: Unsent<Quoted> | undefined;
  return {
    read: () => unsent,
    tell(event: UnsentEvent<Quoted>) {
      const next = nextUnsent(unsent ?? { text: '' }, event);
      unsent = Object.values(next).some(Boolean) ? next : undefined;
      for (const changed of readers) changed();
    },
    subscribe(changed: () => void) {
      readers.add(changed);
      return () => void readers.delete(changed);
    },
  };
}
export type UnsentPlace<Quoted = unknown> = ReturnType<typeof createPlace<Quoted>>;

function placeIn<Quoted>(memory: ReturnType<typeof memoryOf>, name: string) {
  const place = (memory.get(name) as UnsentPlace<Quoted> | undefined) ?? createPlace<Quoted>();
  memory.set(name, place);
  return place;
}

/** What she writes in a place, for its `GrowingInput`. Whoever opens the place again finds it, until she signs out. */
export function useUnsent<Quoted>(place: string) {
  const { account } = useAccount();
  const [memory] = useState(() => memoryOf(account));
  const unsent = placeIn<Quoted>(memory, `unsent ${place}`);
  const { read, subscribe, tell } = unsent;
  const failed = useSyncExternalStore(subscribe, () => read()?.failed);
  useEffect(() => failed?.whenFound?.(() => tell({ type: 'found' })), [failed, tell]);
  useEffect(() => () => tell({ type: 'left' }), [tell]);
  return { unsent, quoted: useSyncExternalStore(subscribe, () => read()?.quoted) };
}
