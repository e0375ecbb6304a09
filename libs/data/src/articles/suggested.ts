import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { ArticleListItem } from './types';

export type SuggestedArticle = Pick<ArticleListItem, 'id' | 'title' | 'image' | 'readingTime' | 'endorser'>;

export const useRelatedInsights = (enabled = true, silent = true) =>
  useFetchApiQuery<SuggestedArticle[]>({
    queryKey: [URLS.RELATED_INSIGHTS],
    requiresList: true,
    enabled,
    silent,
  });
