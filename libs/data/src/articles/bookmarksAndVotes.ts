import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import { articleDetailsKey, matchArticleListsAndDetails } from './keys';
import type { ArticleDetailPayload, ArticleListItem } from './types';

/**
 * Adds or removes a bookmark. The request is the same for both, because the server toggles the bookmark with each call.
 */
export function useArticlesBookmarkMutation(articleId: Id) {
  const { callback: setCachedBookmark } = useUpdateBookmarkArticle(articleId);
  return useOptimisticMutation<boolean>({
    mutationKey: [URLS.ARTICLE_BOOKMARK, String(articleId)],
    mutationFn: () => FetchApi.instance.post(URLS.ARTICLE_BOOKMARK, { post: articleId }),
    affectedQueries: matchArticleListsAndDetails(articleId),
    updateCache: setCachedBookmark,
  });
}

/** The returned `callback` changes the bookmark only in the cache. It sends no request. */
export function useUpdateBookmarkArticle(articleId: Id) {
  const { setQueryData, setInfiniteQueriesData } = useQueryClient();
  return {
    callback(isBookmarked: boolean) {
      // This key also matches the details of articles. They have no pages, so this call skips them.
      setInfiniteQueriesData<PagedList<ArticleListItem>>(
        [URLS.ARTICLES],
        (pages: ApiResponse<PagedList<ArticleListItem>>[]) => {
          for (const { data } of pages)
            for (const article of data.results)
              if (String(article.id) === String(articleId)) article.saved = isBookmarked;
        },
      );
      setQueryData<ArticleDetailPayload>(articleDetailsKey(articleId), (details) => {
        details.saved = isBookmarked;
      });
    },
  };
}

/**
 * Sends whether the user found the article useful. Then refetches the details, because they contain the percentage of
 * readers who did.
 */
export function useArticlesVoteMutation(articleId: Id) {
  const { callback: setCachedVote } = useUpdateVote(articleId);
  return useOptimisticMutation<boolean | null | undefined>({
    mutationKey: [URLS.ARTICLE_DETAIL_VOTE, String(articleId)],
    mutationFn: (isUseful) =>
      FetchApi.instance.post(URLS.ARTICLE_DETAIL_VOTE, { post: articleId, liked: isUseful }),
    affectedQueries: { queryKey: articleDetailsKey(articleId), exact: true },
    updateCache: setCachedVote,
    refetchOnSuccess: true,
  });
}

export function useUpdateVote(articleId: Id) {
  const { setQueryData } = useQueryClient();
  return {
    callback: (isUseful?: boolean | null) =>
      setQueryData<ArticleDetailPayload>(articleDetailsKey(articleId), (details) => {
        details.liked = isUseful;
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
