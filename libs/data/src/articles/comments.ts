import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import type { ArticleCommentRecord } from './types';

const getCommentsKey = (articleId: Id) => [URLS.ARTICLE_COMMENTS, String(articleId)];
const getCommentsPath = (articleId: Id) => URLS.ARTICLE_COMMENTS + encodeUrl`${articleId}/`;

export const useArticleComments = (enabled = true, articleId: Id) =>
  useFetchApiInfiniteQuery<ArticleCommentRecord>({
    queryKey: getCommentsKey(articleId),
    queryFn: ({ pageParam }) => FetchApi.instance.get(getCommentsPath(articleId), { params: pageParam }),
    enabled,
  });

/** `insight` is the id of the article: the server calls articles "insights". */
type NewComment = { comment: string; insight: Id; isAnonymous: boolean };

/** Sends a comment. The cached list doesn't change, because editors review each comment before it is published. */
export const useAddCommentMutation = (onSuccess?: (response: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: (comment: NewComment) => {
      const { insight: articleId } = comment;
      return FetchApi.instance.post(getCommentsPath(articleId), comment);
    },
    onSuccess,
  });

/** Reports a comment or withdraws the report, and shows the change at once. */
export function useOptimisticCommentReportMutation(commentId: Id, articleId: Id) {
  const editCachedComment = useEditCachedComment(commentId, articleId);
  return useOptimisticMutation<boolean>({
    mutationKey: [URLS.ARTICLE_COMMENT_REPORT, String(commentId)],
    mutationFn: () => FetchApi.instance.post(URLS.ARTICLE_COMMENT_REPORT, { comment: commentId }),
    affectedQueries: { queryKey: getCommentsKey(articleId), exact: true },
    updateCache: (isReported) =>
      editCachedComment((comment) => {
        comment.reported = isReported;
      }),
  });
}

/** The returned `callback` reports the comment, or withdraws the report, only in the cache. It sends no request. */
export function useArticleCommentsReportUpdate(commentId: Id, articleId: Id) {
  const editCachedComment = useEditCachedComment(commentId, articleId);
  return {
    callback: () =>
      editCachedComment((comment) => {
        comment.reported = !comment.reported;
      }),
  };
}

function useEditCachedComment(commentId: Id, articleId: Id) {
  const { setInfiniteQueryData } = useQueryClient();
  return (edit: (comment: ArticleCommentRecord) => void) =>
    setInfiniteQueryData<PagedList<ArticleCommentRecord>>(getCommentsKey(articleId), (pages) => {
      for (const { data } of pages)
        for (const comment of data.results) if (String(comment.id) === String(commentId)) edit(comment);
    });
}
