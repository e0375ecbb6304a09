import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import type { ArticleCommentRecord } from './types';

const keyOf = (articleId: Id) => [URLS.ARTICLE_COMMENTS, String(articleId)];
const commentsOf = (articleId: Id) => URLS.ARTICLE_COMMENTS + path`${articleId}/`;

export const useArticleComments = (enabled = true, articleId: Id) =>
  useFetchApiInfiniteQuery<ArticleCommentRecord>({
    queryKey: keyOf(articleId),
    queryFn: ({ pageParam }) => FetchApi.instance.get(commentsOf(articleId), { params: pageParam }),
    enabled,
  });

type NewComment = { comment: string; insight: Id; isAnonymous: boolean };

/** Changes no list: a comment is read by the editors before others see it. */
export const useAddCommentMutation = (onSuccess?: (sent: NewComment) => void) =>
  useFetchApiMutation({
    mutationFn: (comment: NewComment) => FetchApi.instance.post(commentsOf(comment.insight), comment),
    onSuccess: (_reply, sent) => onSuccess?.(sent),
  });

/** Reports a comment, or takes that back: the server turns the mark over with each call. */
export function useArticleCommentReportMutation(commentId: Id, articleId: Id) {
  return useOptimisticMutation<boolean>({
    mutationKey: [URLS.ARTICLE_COMMENT_REPORT, String(commentId)],
    mutationFn: () => FetchApi.instance.post(URLS.ARTICLE_COMMENT_REPORT, { comment: commentId }),
    affectedQueries: { queryKey: keyOf(articleId), exact: true },
    updateCache: useArticleCommentsReportUpdate(commentId, articleId).callback,
  });
}

export function useArticleCommentsReportUpdate(commentId: Id, articleId: Id) {
  const { setInfiniteQueryData } = useQueryClient();
  return {
    callback: (reported: boolean) =>
      setInfiniteQueryData<PagedList<ArticleCommentRecord>>(keyOf(articleId), (pages) => {
        for (const { data } of pages)
          for (const comment of data.results)
            if (String(comment.id) === String(commentId)) comment.reported = reported;
      }),
  };
}
