import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';

/**
 * Adds or removes a bookmark. The request is the same for both, because the server toggles the bookmark with each call.
 * The cache doesn't change: `useOptimisticBookmarkMutation` also shows the new bookmark.
 */
export const useArticlesBookmarkMutation = (onError?: (error: unknown) => void) =>
  useFetchApiMutation({
    /** `article` is the article's id, or the complete request. */
    mutationFn: (article: Id | { post: Id }) =>
      FetchApi.instance.post(
        URLS.ARTICLE_BOOKMARK,
        typeof article === 'object' ? article : { post: article },
      ),
    onError,
  });

type Vote = {
  /** The article's id. */
  post: Id;
  /** Whether the user found the article useful. */
  liked: boolean;
};

/** Sends a vote. The cache doesn't change: `useOptimisticVoteMutation` also shows the vote. */
export const useArticlesVoteMutation = (
  onError?: (error: unknown) => void,
  onSuccess?: (response: ApiResponse<unknown>) => void,
) =>
  useFetchApiMutation({
    mutationFn: (vote: Vote) => FetchApi.instance.post(URLS.ARTICLE_DETAIL_VOTE, vote),
    onError,
    onSuccess,
  });

/**
 * Reports a comment or withdraws the report. The request is the same for both, because the server toggles the report
 * with each call. The cache doesn't change: `useOptimisticCommentReportMutation` also shows the report.
 */
export const useArticleCommentReportMutation = (onError?: (error: unknown) => void) =>
  useFetchApiMutation({
    /** `comment` is the comment's id, or the complete request. */
    mutationFn: (comment: Id | { comment: Id }) =>
      FetchApi.instance.post(
        URLS.ARTICLE_COMMENT_REPORT,
        typeof comment === 'object' ? comment : { comment },
      ),
    onError,
  });
