import type { Query } from '@tanstack/react-query';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';

/**
 * The details of article 7. A list that was searched for "7" has a key that begins just so: whoever means the details
 * alone asks for the exact key.
 */
export const detailsKey = (id: Id) => [URLS.ARTICLE_DETAILS, String(id)];

/** All lists and the details of one article. */
export const articleQueries = (id: Id) => ({
  queryKey: [URLS.ARTICLES],
  predicate: ({ queryKey }: Pick<Query, 'queryKey'>) => queryKey.length > 2 || queryKey[1] === String(id),
});
