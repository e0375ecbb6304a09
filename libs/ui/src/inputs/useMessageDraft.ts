import { useAccount } from '@mirvela/data/src/account/useAccount';
import { getUnsavedInputs } from '@mirvela/data/src/store/unsavedInputs';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { type DraftEvent, draftReducer, type MessageDraft } from './messageDraft';

/** Creates a store for the draft of one message field. It also receives send results after the field has unmounted. */
export function createDraftStore<Quoted>() {
  const listeners = new Set<() => void>();
  let draft: MessageDraft<Quoted> | undefined;
  return {
    getDraft: () => draft,
    dispatch(event: DraftEvent<Quoted>) {
      const nextDraft = draftReducer(draft ?? { text: '' }, event);
      draft = Object.values(nextDraft).some(Boolean) ? nextDraft : undefined;
      for (const notifyListener of listeners) notifyListener();
    },
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
}
export type DraftStore<Quoted = unknown> = ReturnType<typeof createDraftStore<Quoted>>;

function getDraftStore<Quoted>(unsavedInputs: ReturnType<typeof getUnsavedInputs>, key: string) {
  const draftStore = (unsavedInputs.get(key) as DraftStore<Quoted> | undefined) ?? createDraftStore<Quoted>();
  unsavedInputs.set(key, draftStore);
  return draftStore;
}

/**
 * Returns the draft store for a `MessageInput`. All fields with the same `draftKey` share one draft. It is kept in
 * memory until the user signs out, so that unsent text is still there when the screen opens again.
 */
export function useMessageDraft<Quoted>(draftKey: string) {
  const { accountId } = useAccount();
  const [unsavedInputs] = useState(() => getUnsavedInputs(accountId));
  const draftStore = getDraftStore<Quoted>(unsavedInputs, `messageDraft ${draftKey}`);
  const { getDraft, subscribe, dispatch } = draftStore;
  const failedMessage = useSyncExternalStore(subscribe, () => getDraft()?.failedMessage);
  useEffect(
    () => failedMessage?.subscribeToLateDelivery?.(() => dispatch({ type: 'failedMessageWasDelivered' })),
    [failedMessage, dispatch],
  );
  useEffect(() => () => dispatch({ type: 'fieldUnmounted' }), [dispatch]);
  return { draftStore, quotedMessage: useSyncExternalStore(subscribe, () => getDraft()?.quotedMessage) };
}
