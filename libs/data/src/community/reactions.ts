import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import { applyReaction, findComment } from './applyReaction';
import { EmojiReactions } from './enums';
import { COMMENTS_KEY_PREFIX } from './keys';
import type { CommunityCommentItem, CommunityEmoji } from './types';

const ONE_DAY_MS = 24 * 60 * 60 * 1000;

/** Loads the emojis for reactions. They rarely change, so they are cached for a day. */
export const useCommunityEmojis = (enabled = true) =>
  useFetchApiQuery<CommunityEmoji[]>({
    queryKey: [URLS.COMMUNITY_EMOJIS],
    requiresList: true,
    enabled,
    staleTime: ONE_DAY_MS,
    cacheTime: ONE_DAY_MS,
  });

/** Adds or removes the user's emoji reaction. Updates the comment in every cached list that contains it. */
export function useEmojiReactionMutation(commentId: number, emojiId: number, onAdded?: () => void) {
  return useOptimisticMutation<EmojiReactions>({
    mutationKey: [URLS.COMMUNITY_EMOJI_REACTION, String(commentId), String(emojiId)],
    mutationFn(action) {
      const data = { commentId, emojiId };
      return action === EmojiReactions.Add
        ? FetchApi.instance.post(URLS.COMMUNITY_EMOJI_REACTION, data)
        : FetchApi.instance.delete(URLS.COMMUNITY_EMOJI_REACTION, { data });
    },
    affectedQueries: { queryKey: [COMMENTS_KEY_PREFIX] },
    updateCache: useUpdateReactions(commentId, emojiId).callback,
    onSuccess(action) {
      if (action === EmojiReactions.Add) onAdded?.();
    },
  });
}

function useUpdateReactions(commentId: number, emojiId: number) {
  const { setQueriesData, setInfiniteQueriesData } = useQueryClient();
  return {
    callback(action: EmojiReactions) {
      setInfiniteQueriesData<PagedList<CommunityCommentItem>>([COMMENTS_KEY_PREFIX], (pages) => {
        for (const { data } of pages) {
          const comment = findComment(data.results, commentId);
          if (comment) applyReaction(comment, emojiId, action);
        }
      });
      setQueriesData<CommunityCommentItem>([COMMENTS_KEY_PREFIX], (threadComment) => {
        if (threadComment.id === commentId) applyReaction(threadComment, emojiId, action);
      });
    },
  };
}
