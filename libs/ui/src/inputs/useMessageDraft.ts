import { useAccount } from '@mirvela/data/src/account/useAccount';
import { getAccountMemory } from '@mirvela/data/src/store/accountMemory';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { type DraftEvent, draftReducer, type MessageDraft } from './messageDraft';

/** Keeps what she writes in one place, if there is anything. It hears of a text also when the field has gone. */
export function createDraftStore<Quoted>() {
  const readers = new Set<() => void>();
  let unsent: MessageDraft<Quoted> | undefined;
  return {
    read: () => unsent,
    dispatch(event: DraftEvent<Quoted>) {
      const next = draftReducer(unsent ?? { text: '' }, event);
      unsent = Object.values(next).some(Boolean) ? next : undefined;
      for (const changed of readers) changed();
    },
    subscribe(changed: () => void) {
      readers.add(changed);
      return () => void readers.delete(changed);
    },
  };
}
export type DraftStore<Quoted = unknown> = ReturnType<typeof createDraftStore<Quoted>>;

function placeIn<Quoted>(memory: ReturnType<typeof getAccountMemory>, name: string) {
  const place = (memory.get(name) as DraftStore<Quoted> | undefined) ?? createDraftStore<Quoted>();
  memory.set(name, place);
  return place;
}

/** What she writes in a place, for its `GrowingInput`. Whoever opens the place again finds it, until she signs out. */
export function useMessageDraft<Quoted>(place: string) {
  const { accountId } = useAccount();
  const [memory] = useState(() => getAccountMemory(accountId));
  const messageDraft = placeIn<Quoted>(memory, `unsent ${place}`);
  const { read, subscribe, dispatch } = messageDraft;
  const failed = useSyncExternalStore(subscribe, () => read()?.failed);
  useEffect(() => failed?.watchForLateDelivery?.(() => dispatch({ type: 'found' })), [failed, dispatch]);
  useEffect(() => () => dispatch({ type: 'left' }), [dispatch]);
  return { messageDraft, quoted: useSyncExternalStore(subscribe, () => read()?.quoted) };
}
