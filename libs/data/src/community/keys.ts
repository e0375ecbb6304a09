import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { CommunityCommentSort } from './enums';

/** Opens the key of whatever holds comments, so that a reaction reaches them all. */
export const COMMENTS_KEY = 'community-comment';

export const questionKey = (questionId: Id) => [URLS.COMMUNITY_QUESTIONS, String(questionId)];

/** All lists of a question's comments. */
export const commentListsKey = (questionId: Id) => [
  COMMENTS_KEY,
  URLS.COMMUNITY_QUESTION_COMMENTS,
  String(questionId),
];

/** The key of one list of comments. An empty list of filters matches any other: ask with `exact`. */
export const commentListKey = (questionId: Id, sort?: CommunityCommentSort, filters: string[] = []) => [
  ...commentListsKey(questionId),
  sort,
  filters,
];

/** The comment that a thread hangs on. */
export const threadKey = (commentId: Id) => [COMMENTS_KEY, URLS.COMMUNITY_COMMENT, String(commentId)];

export const threadListKey = (commentId: Id) => [...threadKey(commentId), 'thread-list'];
