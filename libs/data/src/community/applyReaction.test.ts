/*
 * Runs `applyReaction` on before-and-after cases and `findComment` on a short list. The cases
 * share one table and always pass emoji 5, so a count under 7 shows that other reactions keep
 * theirs. `applyReaction` returns nothing and changes its argument, so the assertion reads the
 * comment afterwards.
 */
import { applyReaction, findComment } from './applyReaction';
import { EmojiReactions } from './enums';
import type { CommunityCommentItem } from './types';

const { Add, Remove } = EmojiReactions;
type CommentReactions = Pick<CommunityCommentItem, 'userReactionCount' | 'selectedReactions'>;
type Case = [title: string, before: CommentReactions, action: EmojiReactions, after: CommentReactions];

test.each<Case>([
  [
    'adding the first reaction creates its count',
    {},
    Add,
    { userReactionCount: { 5: 1 }, selectedReactions: ['5'] },
  ],
  [
    'adding a reaction increases its count',
    { userReactionCount: { 5: 2, 7: 1 }, selectedReactions: ['7'] },
    Add,
    { userReactionCount: { 5: 3, 7: 1 }, selectedReactions: ['7', '5'] },
  ],
  [
    'removing the last reaction removes its count',
    { userReactionCount: { 5: 1 }, selectedReactions: ['5'] },
    Remove,
    { userReactionCount: {}, selectedReactions: [] },
  ],
  [
    'removing a reaction that has no count changes no count',
    { userReactionCount: { 7: 1 }, selectedReactions: ['5'] },
    Remove,
    { userReactionCount: { 7: 1 }, selectedReactions: [] },
  ],
  [
    'adding a reaction that the comment already has changes nothing',
    { userReactionCount: { 5: 3 }, selectedReactions: ['5'] },
    Add,
    { userReactionCount: { 5: 3 }, selectedReactions: ['5'] },
  ],
])('%s', (_title, before, action, after) => {
  // A shallow copy is enough: `applyReaction` assigns new values to the two fields and leaves the
  // old object and array as they were.
  const comment = { ...before };
  applyReaction(comment, 5, action);
  expect(comment).toEqual(after);
});

test('findComment finds a comment in the list, or as the first reply to another comment', () => {
  const comment = (id: number, relatedComments?: CommunityCommentItem[]) =>
    ({ id, relatedComments }) as CommunityCommentItem;
  // Comment 2 has an empty reply list, so it has no first reply to compare. Comment 5 is a second
  // reply, which the search doesn't look at, hence the `undefined` below.
  const comments = [comment(1), comment(2, []), comment(3, [comment(4), comment(5)])];
  const foundIds = [3, 4, 5].map((id) => findComment(comments, id)?.id);
  expect(foundIds).toEqual([3, 4, undefined]);
});
