import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import { articleQueries, detailsKey } from './keys';
import type { ArticleDetailPayload, ArticleListItem } from './types';

/** Keeps an article, or gives it up: the server turns the mark over with each call. */
export function useArticlesBookmarkMutation(articleId: Id) {
  return useOptimisticMutation<boolean>({
    mutationKey: [URLS.ARTICLE_BOOKMARK, String(articleId)],
    mutationFn: () => FetchApi.instance.post(URLS.ARTICLE_BOOKMARK, { post: articleId }),
    affectedQueries: articleQueries(articleId),
    updateCache: useUpdateBookmarkArticle(articleId).callback,
  });
}

export function useUpdateBookmarkArticle(articleId: Id) {
  const { setQueryData, setInfiniteQueriesData } = useQueryClient();
  return {
    callback(saved: boolean) {
      // Details have no pages, and stay as they are.
      setInfiniteQueriesData<PagedList<ArticleListItem>>(
        [URLS.ARTICLES],
        (pages: ApiResponse<PagedList<ArticleListItem>>[]) => {
          for (const { data } of pages)
            for (const article of data.results)
              if (String(article.id) === String(articleId)) article.saved = saved;
        },
      );
      setQueryData<ArticleDetailPayload>(detailsKey(articleId), (details) => {
        details.saved = saved;
      });
    },
  };
}

/** Says whether an article was useful. The details then tell how many found it so. */
export function useArticlesVoteMutation(articleId: Id) {
  return useOptimisticMutation<boolean | null | undefined>({
    mutationKey: [URLS.ARTICLE_DETAIL_VOTE, String(articleId)],
    mutationFn: (liked) => FetchApi.instance.post(URLS.ARTICLE_DETAIL_VOTE, { post: articleId, liked }),
    affectedQueries: { queryKey: detailsKey(articleId), exact: true },
    updateCache: useUpdateVote(articleId).callback,
    refetchOnSuccess: true,
  });
}

export function useUpdateVote(articleId: Id) {
  const { setQueryData } = useQueryClient();
  return {
    callback: (liked?: boolean | null) =>
      setQueryData<ArticleDetailPayload>(detailsKey(articleId), (details) => {
        details.liked = liked;
      }),
  };
}

/** Invalidates the details: they tell how many found the article useful. */
export function useUpdateVotePercent(articleId: Id) {
  const { queryClient } = useQueryClient();
  return {
    callback: () => queryClient.invalidateQueries({ queryKey: detailsKey(articleId), exact: true }),
  };
}
