import { useAccount } from '@mirvela/data/src/account/useAccount';
import { isSignedIn } from '@mirvela/data/src/store/isSignedIn';
import { getUnsavedInputs } from '@mirvela/data/src/store/unsavedInputs';
import { useLayoutEffect, useState, useSyncExternalStore } from 'react';

/** `closedBySessionEnd`: the form has closed because the session has expired, not because the user has closed it. */
export type DraftEvent = 'opened' | 'closed' | 'closedBySessionEnd';

/** Returns the draft to keep after an event, or undefined to delete the draft. */
type DraftEventReducer<Value> = (value: Value, event: DraftEvent) => Value | undefined;

function createDraftStore<Value>() {
  const listeners = new Set<() => void>();
  let value: Value | undefined;
  let reducer: DraftEventReducer<Value> = (currentValue) => currentValue;
  const applyEvent = (event: DraftEvent) => {
    if (value !== undefined && !listeners.size) value = reducer(value, event);
  };
  const applyClosedEventIfUnmounted = () => applyEvent(isSignedIn() ? 'closed' : 'closedBySessionEnd');
  return {
    getDraft: () => value,
    write(newValue?: Value) {
      value = newValue;
      // If a request finishes after the form has closed, the reducer decides whether the result is kept.
      applyClosedEventIfUnmounted();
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
        applyClosedEventIfUnmounted();
      };
    },
  };
}
type DraftStore<Value> = ReturnType<typeof createDraftStore<Value>>;

function getDraftStore<Value>(unsavedInputs: ReturnType<typeof getUnsavedInputs>, draftKey: string) {
  const draftStore = (unsavedInputs.get(draftKey) as DraftStore<Value> | undefined) ?? createDraftStore();
  unsavedInputs.set(draftKey, draftStore);
  return draftStore;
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
  const draftStore = getDraftStore<Value>(unsavedInputs, draftKey);
  const value = useSyncExternalStore(draftStore.subscribe, () => draftStore.getDraft() ?? initialValue);
  // Update the reducer after each render, because it uses the current props. After the component has unmounted, the
  // reducer of its last render stays in use.
  useLayoutEffect(() => draftStore.setReducer(reducer));
  const update = (getNextValue: (latestValue: Value) => Value | undefined) =>
    draftStore.write(getNextValue(draftStore.getDraft() ?? initialValue));
  return [value, update] as const;
}
