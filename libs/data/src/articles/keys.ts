import type { Query } from '@tanstack/react-query';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';

/**
 * Key of an article's details. Match it with `exact: true`. Otherwise it also matches searches, because lists use the
 * same URL: the key of a search for "7" starts like the key of article 7.
 */
export const articleDetailsKey = (id: Id) => [URLS.ARTICLE_DETAILS, String(id)];

/** Matches all article lists and the details of one article. Keys of lists have more than two parts. */
export const matchArticleListsAndDetails = (id: Id) => ({
  queryKey: [URLS.ARTICLES],
  predicate: ({ queryKey }: Pick<Query, 'queryKey'>) => queryKey.length > 2 || queryKey[1] === String(id),
});
