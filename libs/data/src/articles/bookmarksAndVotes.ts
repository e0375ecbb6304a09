import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useOptimisticMutation } from '../query/useOptimisticMutation';
import { useQueryClient } from '../query/useQueryClient';
import { articleDetailsKey, matchArticleListsAndDetails } from './keys';
import type { ArticleDetailPayload, ArticleListItem } from './types';

/** Adds or removes a bookmark, and shows the change at once. */
export function useOptimisticBookmarkMutation(articleId: Id) {
  const editCachedArticle = useEditCachedArticle(articleId);
  return useOptimisticMutation<boolean>({
    mutationKey: [URLS.ARTICLE_BOOKMARK, String(articleId)],
    mutationFn: () => FetchApi.instance.post(URLS.ARTICLE_BOOKMARK, { post: articleId }),
    affectedQueries: matchArticleListsAndDetails(articleId),
    updateCache: (isBookmarked) =>
      editCachedArticle((article) => {
        article.saved = isBookmarked;
      }),
  });
}

/** The returned `callback` adds or removes the bookmark only in the cache. It sends no request. */
export function useUpdateBookmarkArticle(articleId: Id) {
  const editCachedArticle = useEditCachedArticle(articleId);
  return {
    callback: () =>
      editCachedArticle((article) => {
        article.saved = !article.saved;
      }),
  };
}

/** Returns a function that edits an article in all cached lists, and its cached details. */
function useEditCachedArticle(articleId: Id) {
  const { setQueryData, setInfiniteQueriesData } = useQueryClient();
  return (edit: (article: { saved?: boolean }) => void) => {
    // This key also matches the details of articles. They have no pages, so this call skips them.
    setInfiniteQueriesData<PagedList<ArticleListItem>>(
      [URLS.ARTICLES],
      (pages: ApiResponse<PagedList<ArticleListItem>>[]) => {
        for (const { data } of pages)
          for (const article of data.results) if (String(article.id) === String(articleId)) edit(article);
      },
    );
    setQueryData<ArticleDetailPayload>(articleDetailsKey(articleId), edit);
  };
}

/**
 * Sends whether the user found the article useful, and shows the vote at once. Then refetches the details, because they
 * contain the percentage of readers who found it useful.
 */
export function useOptimisticVoteMutation(articleId: Id) {
  const { callback: setCachedVote } = useUpdateVote(articleId);
  return useOptimisticMutation<boolean | null | undefined>({
    mutationKey: [URLS.ARTICLE_DETAIL_VOTE, String(articleId)],
    mutationFn: (isUseful) =>
      FetchApi.instance.post(URLS.ARTICLE_DETAIL_VOTE, { post: articleId, liked: isUseful }),
    affectedQueries: { queryKey: articleDetailsKey(articleId), exact: true },
    updateCache: (isUseful) => setCachedVote(isUseful ?? null),
    refetchOnSuccess: true,
  });
}

/** The returned `callback` changes the vote only in the cache. It sends no request. */
export function useUpdateVote(articleId: Id) {
  const { setQueryData } = useQueryClient();
  return {
    /** `null` means that the user hasn't voted. */
    callback: (isUseful: boolean | null = false) =>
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
