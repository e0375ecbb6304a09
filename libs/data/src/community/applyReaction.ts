import { EmojiReactions } from './enums';
import type { CommunityCommentItem } from './types';

type Reacted = Pick<CommunityCommentItem, 'userReactionCount' | 'selectedReactions'>;

/** Counts her reaction in or out. A comment that already has it so stays as it is. */
export function applyReaction(comment: Reacted, emojiId: number, reaction: EmojiReactions) {
  const id = String(emojiId);
  const counts = comment.userReactionCount ?? {};
  const own = comment.selectedReactions ?? [];
  const adds = reaction === EmojiReactions.Add;
  if (own.includes(id) === adds) return;
  comment.selectedReactions = adds ? [...own, id] : own.filter((other) => other !== id);
  const count = (counts[id] ?? 0) + (adds ? 1 : -1);
  const { [id]: _, ...others } = counts;
  comment.userReactionCount = count > 0 ? { ...others, [id]: count } : others;
}

/** A comment among those of a page, or the first reply under one. */
export function findComment(comments: CommunityCommentItem[], commentId: number) {
  const heads = comments.find(({ id }) => id === commentId);
  return (
    heads ??
    comments.find(({ relatedComments }) => relatedComments?.[0]?.id === commentId)?.relatedComments?.[0]
  );
}
