import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useMessageDraft } from '@mirvela/ui/src/inputs/useMessageDraft';
import { useEffect } from 'react';
import { subscribeToPostDeletion } from '../posts/cache';
import type { ReplyTarget } from '../types';

/**
 * Returns the message draft of a chat and the post to which it replies. Clears `replyTo` when that post is deleted,
 * because the server rejects replies to deleted posts.
 */
export function useDraftAndReplyTarget(channelId: string) {
  const cache = useQueryClient();
  const { draftStore, quotedMessage: replyTo } = useMessageDraft<ReplyTarget>(channelId);
  const { dispatch } = draftStore;
  const replyToId = replyTo?.id;
  useEffect(() => {
    const clearReplyTo = () => dispatch({ type: 'quoted' });
    if (replyToId) return subscribeToPostDeletion(cache, channelId, replyToId, clearReplyTo);
  }, [cache, channelId, replyToId, dispatch]);
  return {
    draftStore,
    replyTo,
    setReplyTo: (quotedMessage?: ReplyTarget) => dispatch({ type: 'quoted', quotedMessage }),
  };
}
