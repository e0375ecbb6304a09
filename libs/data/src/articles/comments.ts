import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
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
export const useAddCommentMutation = (onSuccess?: (comment: NewComment) => void) =>
  useFetchApiMutation({
    mutationFn: (comment: NewComment) => {
      const { insight: articleId } = comment;
      return FetchApi.instance.post(getCommentsPath(articleId), comment);
    },
    onSuccess: (_response, comment) => onSuccess?.(comment),
  });

/**
 * Reports a comment or withdraws the report. The request is the same for both, because the server toggles the report
 * with each call.
 */
export function useArticleCommentReportMutation(commentId: Id, articleId: Id) {
  const { callback: setCachedReport } = useArticleCommentsReportUpdate(commentId, articleId);
  return useOptimisticMutation<boolean>({
    mutationKey: [URLS.ARTICLE_COMMENT_REPORT, String(commentId)],
    mutationFn: () => FetchApi.instance.post(URLS.ARTICLE_COMMENT_REPORT, { comment: commentId }),
    affectedQueries: { queryKey: getCommentsKey(articleId), exact: true },
    updateCache: setCachedReport,
  });
}

export function useArticleCommentsReportUpdate(commentId: Id, articleId: Id) {
  const { setInfiniteQueryData } = useQueryClient();
  return {
    callback: (isReported: boolean) =>
      setInfiniteQueryData<PagedList<ArticleCommentRecord>>(getCommentsKey(articleId), (pages) => {
        for (const { data } of pages)
          for (const comment of data.results)
            if (String(comment.id) === String(commentId)) comment.reported = isReported;
      }),
  };
}
