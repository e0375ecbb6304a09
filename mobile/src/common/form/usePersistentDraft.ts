import { useAccount } from '@mirvela/data/src/account/useAccount';
import { store } from '@mirvela/data/src/store/store';
import { getUnsavedInputs } from '@mirvela/data/src/store/unsavedInputs';
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';

/** `sessionEnded`: the form has closed because the session has expired, not because the user has closed it. */
export type DraftEvent = 'opened' | 'closed' | 'sessionEnded';

/** Returns the draft to keep after an event, or undefined to delete the draft. */
type DraftEventReducer<Value> = (value: Value, event: DraftEvent) => Value | undefined;

function createDraftEntry<Value>() {
  const listeners = new Set<() => void>();
  let value: Value | undefined;
  let reducer: DraftEventReducer<Value> = (currentValue) => currentValue;
  const applyEvent = (event: DraftEvent) => {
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
    setReducer(newReducer: DraftEventReducer<Value>) {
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

function getDraftEntry<Value>(unsavedInputs: ReturnType<typeof getUnsavedInputs>, draftKey: string) {
  const entry = (unsavedInputs.get(draftKey) as DraftEntry<Value> | undefined) ?? createDraftEntry();
  unsavedInputs.set(draftKey, entry);
  return entry;
}

/**
 * Like `useState`, but the value can stay in memory after the component has unmounted: `reducer` decides that.
 * Requests that finish after unmounting can still update it.
 */
export function usePersistentDraft<Value>(
  draftKey: string,
  initialValue: Value,
  reducer: DraftEventReducer<Value>,
) {
  const { accountId } = useAccount();
  const [unsavedInputs] = useState(() => getUnsavedInputs(accountId));
  const entry = getDraftEntry<Value>(unsavedInputs, draftKey);
  const value = useSyncExternalStore(entry.subscribe, () => entry.read() ?? initialValue);
  // Update the reducer after each render, because it uses the current props. The last one also runs after unmounting.
  useLayoutEffect(() => entry.setReducer(reducer));
  const update = (getNextValue: (latestValue: Value) => Value | undefined) =>
    entry.write(getNextValue(entry.read() ?? initialValue));
  return [value, update] as const;
}
