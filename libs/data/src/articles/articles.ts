import { useState } from 'react';
import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { fetchPath } from '../query/prefetch';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { detailsKey } from './keys';
import type { ArticleCategory, ArticleDetailPayload, ArticleFilters, ArticleListItem } from './types';

/** Labels, joined by commas, by the name of their filter. */
export type ChosenFilters = Record<string, string>;

type FilteredList = PagedList<ArticleListItem> & { filters?: ArticleFilters };

/** The articles that a search finds. Those of the last one stay until the new ones are there. */
export const useArticles = (enabled = true, search = '', filters: ChosenFilters = {}, silent = false) =>
  useFetchApiInfiniteQuery<ArticleListItem, FilteredList>({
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

const detailsPath = (id: Id) => URLS.ARTICLE_DETAILS + path`${id}/details/`;

export const useArticleDetails = (enabled = true, id: Id) =>
  useFetchApiQuery<ArticleDetailPayload>({
    queryKey: detailsKey(id),
    queryFn: () => fetchPath(detailsPath(id)),
    enabled,
  });

type Reading = {
  post: Id;
  /** Milliseconds since the article was opened. */
  readingTime: number;
  /** How far she has come, from 0 to 100. */
  scrollPercentage: number;
};

/** Reports follow each other every few seconds: who reads on without a connection hears of it once. */
export function useArticlesSeenMutation() {
  const [isFailing, setFailing] = useState(false);
  return useFetchApiMutation({
    mutationFn: (reading: Reading) => FetchApi.instance.post(URLS.ARTICLE_SEEN, reading),
    silent: isFailing,
    onSettled: (_reply, failure) => setFailing(Boolean(failure)),
  });
}
