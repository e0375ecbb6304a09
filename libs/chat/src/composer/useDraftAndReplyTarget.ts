import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useMessageDraft } from '@mirvela/ui/src/inputs/useMessageDraft';
import { useEffect } from 'react';
import { getLoadedPosts, subscribeToPostDeletion } from '../posts/cache';
import type { ReplyTarget } from '../types';

/** `createAt` is the time of the quoted post. The app needs it to find out whether the post was deleted. */
type QuotedMessage = ReplyTarget & { createAt?: number };

/**
 * Returns the message draft of a chat and the post to which it replies. Clears `replyTo` when that post is deleted,
 * because the server rejects replies to deleted posts.
 */
export function useDraftAndReplyTarget(channelId: string) {
  const cache = useQueryClient();
  const { draftStore, quotedMessage: replyTo } = useMessageDraft<QuotedMessage>(channelId);
  const { dispatch } = draftStore;
  useEffect(() => {
    const clearReplyTo = () => dispatch({ type: 'quoted' });
    if (replyTo) return subscribeToPostDeletion(cache, channelId, replyTo, clearReplyTo);
  }, [cache, channelId, replyTo, dispatch]);
  return {
    draftStore,
    replyTo,
    setReplyTo(target?: ReplyTarget) {
      const post = getLoadedPosts(cache, channelId)?.find(({ id }) => id === target?.id);
      dispatch({ type: 'quoted', quotedMessage: target && { ...target, createAt: post?.createAt } });
    },
  };
}
