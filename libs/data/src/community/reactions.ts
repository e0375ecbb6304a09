import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import { applyReaction, findComment } from './applyReaction';
import { EmojiReactions } from './enums';
import { COMMENTS_KEY } from './keys';
import type { CommunityCommentItem, CommunityEmoji } from './types';

const DAY = 24 * 60 * 60 * 1000;

/** With what she can react. */
export const useCommunityEmojis = (enabled = true) =>
  useFetchApiQuery<CommunityEmoji[]>({
    queryKey: [URLS.COMMUNITY_EMOJIS],
    isList: true,
    enabled,
    staleTime: DAY,
    cacheTime: DAY,
  });

/** Reacts to a comment with an emoji, or takes that back, wherever the comment shows. */
export function useEmojiReactionMutation(commentId: number, emojiId: number, onAdded?: () => void) {
  return useOptimisticMutation<EmojiReactions>({
    mutationKey: [URLS.COMMUNITY_EMOJI_REACTION, String(commentId), String(emojiId)],
    mutationFn(reaction) {
      const data = { commentId, emojiId };
      return reaction === EmojiReactions.Add
        ? FetchApi.instance.post(URLS.COMMUNITY_EMOJI_REACTION, data)
        : FetchApi.instance.delete(URLS.COMMUNITY_EMOJI_REACTION, { data });
    },
    affectedQueries: { queryKey: [COMMENTS_KEY] },
    updateCache: useUpdateReactions(commentId, emojiId).callback,
    onSuccess(reaction) {
      if (reaction === EmojiReactions.Add) onAdded?.();
    },
  });
}

function useUpdateReactions(commentId: number, emojiId: number) {
  const { setQueriesData, setInfiniteQueriesData } = useQueryClient();
  return {
    callback(reaction: EmojiReactions) {
      setInfiniteQueriesData<PagedList<CommunityCommentItem>>([COMMENTS_KEY], (pages) => {
        for (const { data } of pages) {
          const comment = findComment(data.results, commentId);
          if (comment) applyReaction(comment, emojiId, reaction);
        }
      });
      setQueriesData<CommunityCommentItem>([COMMENTS_KEY], (head) => {
        if (head.id === commentId) applyReaction(head, emojiId, reaction);
      });
    },
  };
}
