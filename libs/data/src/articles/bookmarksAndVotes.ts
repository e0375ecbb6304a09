import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import { articleDetailsKey, articleQueries } from './keys';
import type { ArticleDetailPayload, ArticleListItem } from './types';

/**
 * Adds or removes a bookmark. The request is the same for both, because the server toggles the bookmark with each call.
 */
export function useArticlesBookmarkMutation(articleId: Id) {
  return useOptimisticMutation<boolean>({
    mutationKey: [URLS.ARTICLE_BOOKMARK, String(articleId)],
    mutationFn: () => FetchApi.instance.post(URLS.ARTICLE_BOOKMARK, { post: articleId }),
    affectedQueries: articleQueries(articleId),
    updateCache: useUpdateBookmarkArticle(articleId).callback,
  });
}

/** The returned `callback` changes the bookmark only in the cache. It sends no request. */
export function useUpdateBookmarkArticle(articleId: Id) {
  const { setQueryData, setInfiniteQueriesData } = useQueryClient();
  return {
    callback(saved: boolean) {
      // This key also matches the details of articles. They have no pages, so this call skips them.
      setInfiniteQueriesData<PagedList<ArticleListItem>>(
        [URLS.ARTICLES],
        (pages: ApiResponse<PagedList<ArticleListItem>>[]) => {
          for (const { data } of pages)
            for (const article of data.results)
              if (String(article.id) === String(articleId)) article.saved = saved;
        },
      );
      setQueryData<ArticleDetailPayload>(articleDetailsKey(articleId), (details) => {
        details.saved = saved;
      });
    },
  };
}

/**
 * Sends whether the user found the article useful. Then refetches the details, because they contain the percentage of
 * readers who did.
 */
export function useArticlesVoteMutation(articleId: Id) {
  return useOptimisticMutation<boolean | null | undefined>({
    mutationKey: [URLS.ARTICLE_DETAIL_VOTE, String(articleId)],
    mutationFn: (liked) => FetchApi.instance.post(URLS.ARTICLE_DETAIL_VOTE, { post: articleId, liked }),
    affectedQueries: { queryKey: articleDetailsKey(articleId), exact: true },
    updateCache: useUpdateVote(articleId).callback,
    refetchOnSuccess: true,
  });
}

export function useUpdateVote(articleId: Id) {
  const { setQueryData } = useQueryClient();
  return {
    callback: (liked?: boolean | null) =>
      setQueryData<ArticleDetailPayload>(articleDetailsKey(articleId), (details) => {
        details.liked = liked;
      }),
  };
}

/** Refetches the article's details, which contain the percentage of readers who found it useful. */
export function useUpdateVotePercent(articleId: Id) {
  const { queryClient } = useQueryClient();
  return {
    callback: () => queryClient.invalidateQueries({ queryKey: articleDetailsKey(articleId), exact: true }),
  };
}
