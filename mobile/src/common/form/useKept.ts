import { useAccount } from '@mirvela/data/src/account/useAccount';
import { memoryOf } from '@mirvela/data/src/store/memory';
import { store } from '@mirvela/data/src/store/store';
import { useEffectEvent, useLayoutEffect, useState, useSyncExternalStore } from 'react';

/** What of an entry stays when its form has closed: `isLost` says that her session has taken it away. */
type Keep<Value> = (value: Value, isLost: boolean) => Value | undefined;

function createEntry<Value>(keep: Keep<Value>) {
  const readers = new Set<() => void>();
  let value: Value | undefined;
  const close = () => {
    if (value !== undefined && !readers.size) value = keep(value, !store.getState().auth.access);
  };
  return {
    read: () => value,
    write(next: Value) {
      value = next;
      close();
      for (const changed of readers) changed();
    },
    subscribe(changed: () => void) {
      readers.add(changed);
      return () => {
        readers.delete(changed);
        close();
      };
    },
  };
}
type Entry<Value> = ReturnType<typeof createEntry<Value>>;

function entryOf<Value>(memory: ReturnType<typeof memoryOf>, name: string, keep: Keep<Value>) {
  const entry = (memory.get(name) as Entry<Value> | undefined) ?? createEntry(keep);
  memory.set(name, entry);
  return entry;
}

/**
 * A state that outlives its form as far as `keep` says: an answer that comes late still reaches it, and whoever opens the
 * form again finds it. Of what `isStored` says that the server has it by now, nothing stays: another device may change it.
 */
export function useKept<Value>(
  name: string,
  blank: Value,
  keep: Keep<Value>,
  isStored: (value: Value) => boolean = () => false,
) {
  const { account } = useAccount();
  const [memory] = useState(() => memoryOf(account));
  const entry = entryOf(memory, name, keep);
  const value = useSyncExternalStore(entry.subscribe, () => entry.read() ?? blank);
  const change = (next: (latest: Value) => Value) => entry.write(next(entry.read() ?? blank));
  const leave = useEffectEvent(() => {
    if (isStored(value)) change(() => blank);
  });
  useLayoutEffect(() => leave, [name]);
  return [value, change] as const;
}
