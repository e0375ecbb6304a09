import { applyReaction, findComment } from './applyReaction';
import { EmojiReactions } from './enums';
import type { CommunityCommentItem } from './types';

const { Add, Remove } = EmojiReactions;
type Reacted = Pick<CommunityCommentItem, 'userReactionCount' | 'selectedReactions'>;
type Case = [what: string, before: Reacted, reaction: EmojiReactions, after: Reacted];

test.each<Case>([
  ['a first reaction', {}, Add, { userReactionCount: { 5: 1 }, selectedReactions: ['5'] }],
  [
    'one more',
    { userReactionCount: { 5: 2, 7: 1 }, selectedReactions: ['7'] },
    Add,
    { userReactionCount: { 5: 3, 7: 1 }, selectedReactions: ['7', '5'] },
  ],
  [
    'the last one taken back',
    { userReactionCount: { 5: 1 }, selectedReactions: ['5'] },
    Remove,
    { userReactionCount: {}, selectedReactions: [] },
  ],
  [
    'one taken back without a count',
    { userReactionCount: { 7: 1 }, selectedReactions: ['5'] },
    Remove,
    { userReactionCount: { 7: 1 }, selectedReactions: [] },
  ],
  [
    'an answer that already counts it',
    { userReactionCount: { 5: 3 }, selectedReactions: ['5'] },
    Add,
    { userReactionCount: { 5: 3 }, selectedReactions: ['5'] },
  ],
])('%s', (_what, before, reaction, after) => {
  const comment = { ...before };
  applyReaction(comment, 5, reaction);
  expect(comment).toEqual(after);
});

test('a comment is found among the others, and as the first reply under one', () => {
  const comment = (id: number, relatedComments?: CommunityCommentItem[]) =>
    ({ id, relatedComments }) as CommunityCommentItem;
  const comments = [comment(1), comment(2, []), comment(3, [comment(4), comment(5)])];
  const found = [3, 4, 5].map((id) => findComment(comments, id)?.id);
  expect(found).toEqual([3, 4, undefined]);
});
