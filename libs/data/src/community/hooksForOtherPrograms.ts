import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { EmojiReactions } from './enums';
import { COMMENTS_KEY_PREFIX } from './keys';
import { sendReaction, useUpdateReactions } from './reactions';

/**
 * Adds or removes the user's emoji reaction to any comment. Shows the change at once. After an error, removes it again
 * and refetches the comments. For a button that the user can press repeatedly, use `useToggleReaction`.
 */
export function useEmojiReactionMutation() {
  const updateReactions = useUpdateReactions();
  return useFetchApiMutation({
    mutationFn: sendReaction,
    queriesToRefetch: [[COMMENTS_KEY_PREFIX]],
    refetchesOnlyOnError: true,
    onMutate: updateReactions,
    onError: (_error, change) =>
      updateReactions({
        ...change,
        reaction: change.reaction === EmojiReactions.Add ? EmojiReactions.Remove : EmojiReactions.Add,
      }),
  });
}
