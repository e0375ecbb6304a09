import { useAccount } from '@mirvela/data/src/account/useAccount';
import { getAccountMemory } from '@mirvela/data/src/store/accountMemory';
import { store } from '@mirvela/data/src/store/store';
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';

/** `sessionEnded`: the form has closed because the session has expired, not because the user has closed it. */
export type LifecycleEvent = 'opened' | 'closed' | 'sessionEnded';

/** Returns the draft to keep after an event, or undefined to delete the draft. */
type LifecycleReducer<Value> = (value: Value, event: LifecycleEvent) => Value | undefined;

function createDraftEntry<Value>() {
  const listeners = new Set<() => void>();
  let value: Value | undefined;
  let reducer: LifecycleReducer<Value> = (currentValue) => currentValue;
  const applyEvent = (event: LifecycleEvent) => {
    if (value !== undefined && !listeners.size) value = reducer(value, event);
  };
  const applyCloseEventIfClosed = () => applyEvent(store.getState().auth.access ? 'closed' : 'sessionEnded');
  return {
    read: () => value,
    write(newValue?: Value) {
      value = newValue;
      // If a request finishes after the form has closed, the reducer decides whether the result is kept.
      applyCloseEventIfClosed();
      for (const notifyListener of listeners) notifyListener();
    },
    setReducer(newReducer: LifecycleReducer<Value>) {
      reducer = newReducer;
    },
    subscribe(listener: () => void) {
      applyEvent('opened');
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
        applyCloseEventIfClosed();
      };
    },
  };
}
type DraftEntry<Value> = ReturnType<typeof createDraftEntry<Value>>;

function getDraftEntry<Value>(accountMemory: ReturnType<typeof getAccountMemory>, draftKey: string) {
  const entry = (accountMemory.get(draftKey) as DraftEntry<Value> | undefined) ?? createDraftEntry();
  accountMemory.set(draftKey, entry);
  return entry;
}

/**
 * Like `useState`, but the value can stay in memory after the component has unmounted: `reducer` decides that.
 * Requests that finish after unmounting can still update it.
 */
export function usePersistentDraft<Value>(
  draftKey: string,
  initialValue: Value,
  reducer: LifecycleReducer<Value>,
) {
  const { accountId } = useAccount();
  const [accountMemory] = useState(() => getAccountMemory(accountId));
  const entry = getDraftEntry<Value>(accountMemory, draftKey);
  const value = useSyncExternalStore(entry.subscribe, () => entry.read() ?? initialValue);
  // Update the reducer after each render, because it uses the current props. The last one also runs after unmounting.
  useLayoutEffect(() => entry.setReducer(reducer));
  const update = (getNextValue: (latestValue: Value) => Value | undefined) =>
    entry.write(getNextValue(entry.read() ?? initialValue));
  return [value, update] as const;
}
