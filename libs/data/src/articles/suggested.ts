import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

export type SuggestedArticle = {
  id: number;
  title: string;
  image: string;
  /** In minutes. */
  readingTime: number;
  endorser?: { avatar: string; name: string };
};

export const useRelatedInsights = (enabled = true, silent = true) =>
  useFetchApiQuery<SuggestedArticle[]>({ queryKey: [URLS.RELATED_INSIGHTS], enabled, silent });
