import { EmojiReactions as ReactionAction } from './enums';
import type { CommunityCommentItem } from './types';

type CommentReactions = Pick<CommunityCommentItem, 'userReactionCount' | 'selectedReactions'>;

/**
 * Adds or removes the user's reaction, depending on `action`. Does nothing if the comment is already up to date, so
 * that no reaction counts twice.
 */
export function applyReaction(comment: CommentReactions, emojiId: number, action: ReactionAction) {
  const id = String(emojiId);
  const countsByEmoji = comment.userReactionCount ?? {};
  const selectedIds = comment.selectedReactions ?? [];
  const isAdding = action === ReactionAction.Add;
  if (selectedIds.includes(id) === isAdding) return;
  comment.selectedReactions = isAdding
    ? [...selectedIds, id]
    : selectedIds.filter((selectedId) => selectedId !== id);
  const newCount = (countsByEmoji[id] ?? 0) + (isAdding ? 1 : -1);
  const { [id]: _previousCount, ...otherCounts } = countsByEmoji;
  comment.userReactionCount = newCount > 0 ? { ...otherCounts, [id]: newCount } : otherCounts;
}

/** Finds a comment in a list, also if it is only shown as another comment's first reply. */
export function findComment(comments: CommunityCommentItem[], commentId: number) {
  const topLevelComment = comments.find(({ id }) => id === commentId);
  return (
    topLevelComment ??
    comments.find(({ relatedComments }) => relatedComments?.[0]?.id === commentId)?.relatedComments?.[0]
  );
}
