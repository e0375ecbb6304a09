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

type ReactionChange = { commentId: number; emojiId: number; reaction: EmojiReactions };

export const sendReaction = ({ reaction, ...data }: ReactionChange) =>
  reaction === EmojiReactions.Add
    ? FetchApi.instance.post(URLS.COMMUNITY_EMOJI_REACTION, data)
    : FetchApi.instance.delete(URLS.COMMUNITY_EMOJI_REACTION, { data });

/** The returned function updates the comment in every cached list that contains it. */
export function useUpdateReactions() {
  const { setQueriesData, setInfiniteQueriesData } = useQueryClient();
  return ({ commentId, emojiId, reaction }: ReactionChange) => {
    setInfiniteQueriesData<PagedList<CommunityCommentItem>>([COMMENTS_KEY_PREFIX], (pages) => {
      for (const { data } of pages) {
        const comment = findComment(data.results, commentId);
        if (comment) applyReaction(comment, emojiId, reaction);
      }
    });
    setQueriesData<CommunityCommentItem>([COMMENTS_KEY_PREFIX], (threadComment) => {
      if (threadComment.id === commentId) applyReaction(threadComment, emojiId, reaction);
    });
  };
}

/**
 * Returns a function that adds the user's reaction to one comment, or removes it if `isSelected` is true. Repeated
 * presses are sent one after the other, and a fetch in progress can't overwrite the change.
 */
export function useToggleReaction(commentId: number, emojiId: number, onAdded?: () => void) {
  const { Add, Remove } = EmojiReactions;
  const updateReactions = useUpdateReactions();
  const { mutate: changeReaction } = useOptimisticMutation<EmojiReactions>({
    mutationKey: [URLS.COMMUNITY_EMOJI_REACTION, String(commentId), String(emojiId)],
    mutationFn: (reaction) => sendReaction({ commentId, emojiId, reaction }),
    affectedQueries: { queryKey: [COMMENTS_KEY_PREFIX] },
    updateCache: (reaction) => updateReactions({ commentId, emojiId, reaction }),
    onSuccess(reaction) {
      if (reaction === Add) onAdded?.();
    },
  });
  return (isSelected: boolean) =>
    changeReaction(isSelected ? { from: Add, to: Remove } : { from: Remove, to: Add });
}
