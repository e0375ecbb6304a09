import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { CommunityCommentSort } from './enums';

/** First part of the key of every query that contains comments. Invalidating this key refetches all of them. */
export const COMMENTS_KEY_PREFIX = 'community-comment';

export const questionKey = (questionId: Id) => [URLS.COMMUNITY_QUESTIONS, String(questionId)];

/** Matches all lists of a question's comments, regardless of their sort order and filters. */
export const allCommentListsKey = (questionId: Id) => [
  COMMENTS_KEY_PREFIX,
  URLS.COMMUNITY_QUESTION_COMMENTS,
  String(questionId),
];

/**
 * Key of one comment list. Match it with `exact: true`: an empty `filters` array would also match lists with filters.
 */
export const commentListKey = (questionId: Id, sort?: CommunityCommentSort, filters: string[] = []) => [
  ...allCommentListsKey(questionId),
  sort,
  filters,
];

/** Key of the comment at the top of a thread. */
export const threadTopCommentKey = (commentId: Id) => [
  COMMENTS_KEY_PREFIX,
  URLS.COMMUNITY_COMMENT,
  String(commentId),
];

export const threadRepliesKey = (commentId: Id) => [...threadTopCommentKey(commentId), 'thread-list'];
