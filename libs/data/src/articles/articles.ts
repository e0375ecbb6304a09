import { useState } from 'react';
import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { takePrefetchedOrFetchPath } from '../query/prefetch';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { articleDetailsKey } from './keys';
import type { ArticleCategory, ArticleDetailPayload, ArticleFilters, ArticleListItem } from './types';

/** Query parameters: the name of each filter with its selected labels, joined by commas. */
export type ArticleFilterParams = Record<string, string>;

type ArticleListResponse = PagedList<ArticleListItem> & { filters?: ArticleFilters };

/** Searches articles. The previous results stay on the screen until the new ones have loaded. */
export const useArticles = (enabled = true, search = '', filters: ArticleFilterParams = {}, silent = false) =>
  useFetchApiInfiniteQuery<ArticleListItem, ArticleListResponse>({
    queryKey: [URLS.ARTICLES, search, filters],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.ARTICLES, { params: { ...filters, search, ...pageParam } }),
    enabled,
    silent,
    keepPreviousData: true,
    staleTime: 0,
  });

export const useArticleCategories = (enabled = true) =>
  useFetchApiInfiniteQuery<ArticleCategory>({
    queryKey: [URLS.ARTICLE_CATEGORY_LIST],
    enabled,
    silent: true,
  });

const getArticleDetailsPath = (id: Id) => URLS.ARTICLE_DETAILS + encodeUrl`${id}/details/`;

export const useArticleDetails = (enabled = true, id: Id) =>
  useFetchApiQuery<ArticleDetailPayload>({
    queryKey: articleDetailsKey(id),
    queryFn: () => takePrefetchedOrFetchPath(getArticleDetailsPath(id)),
    enabled,
  });

type ReadingProgress = {
  /** The article's id. */
  post: Id;
  /** Milliseconds since the article was opened. */
  readingTime: number;
  /** How far the user has scrolled, from 0 to 100. */
  scrollPercentage: number;
};

/**
 * Reports how far the user has read. The screen sends a report every few seconds. After a failed report, the next ones
 * are silent: otherwise a user who reads offline would see one error toast after another.
 */
export function useArticlesSeenMutation(
  onError?: (error: unknown) => void,
  onSuccess?: (response: ApiResponse<unknown>) => void,
) {
  const [hasLastReportFailed, setHasLastReportFailed] = useState(false);
  return useFetchApiMutation({
    mutationFn: (progress: ReadingProgress) => FetchApi.instance.post(URLS.ARTICLE_SEEN, progress),
    silent: hasLastReportFailed,
    onError,
    onSuccess,
    onSettled: (_response, error) => setHasLastReportFailed(Boolean(error)),
  });
}
