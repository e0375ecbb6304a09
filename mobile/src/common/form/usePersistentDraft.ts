import { useAccount } from '@mirvela/data/src/account/useAccount';
import { getAccountMemory } from '@mirvela/data/src/store/accountMemory';
import { store } from '@mirvela/data/src/store/store';
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';

/** What becomes of a state when she opens its form, leaves it, or loses it with her session. */
type Rule<Value> = (value: Value, event: 'open' | 'leave' | 'lose') => Value | undefined;

function createEntry<Value>() {
  const readers = new Set<() => void>();
  let value: Value | undefined;
  let rule: Rule<Value> = (kept) => kept;
  const apply = (event: Parameters<Rule<Value>>[1]) => {
    if (value !== undefined && !readers.size) value = rule(value, event);
  };
  const close = () => apply(store.getState().auth.access ? 'leave' : 'lose');
  return {
    read: () => value,
    write(next?: Value) {
      value = next;
      // An answer may come when the form has closed.
      close();
      for (const changed of readers) changed();
    },
    follow(next: Rule<Value>) {
      rule = next;
    },
    subscribe(changed: () => void) {
      apply('open');
      readers.add(changed);
      return () => {
        readers.delete(changed);
        close();
      };
    },
  };
}
type Entry<Value> = ReturnType<typeof createEntry<Value>>;

function entryOf<Value>(memory: ReturnType<typeof getAccountMemory>, name: string) {
  const entry = (memory.get(name) as Entry<Value> | undefined) ?? createEntry();
  memory.set(name, entry);
  return entry;
}

/** A state in memory: it outlives its form as far as `rule` says, and an answer that comes late still reaches it. */
export function usePersistentDraft<Value>(name: string, blank: Value, rule: Rule<Value>) {
  const { accountId } = useAccount();
  const [memory] = useState(() => getAccountMemory(accountId));
  const entry = entryOf<Value>(memory, name);
  const value = useSyncExternalStore(entry.subscribe, () => entry.read() ?? blank);
  // The rule knows what the form shows. When another name takes over, the last one keeps its own.
  useLayoutEffect(() => entry.follow(rule));
  const change = (next: (latest: Value) => Value | undefined) => entry.write(next(entry.read() ?? blank));
  return [value, change] as const;
}
