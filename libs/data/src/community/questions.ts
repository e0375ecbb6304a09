import i18n, { Namespace } from '@mirvela/i18n';
import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { AnalyticsEvents } from '../telemetry';
import { CommunityQuestionSort } from './enums';
import { questionKey } from './keys';
import type { CommunityFaqEntry, CommunityQuestion, CommunityQuestionCard } from './types';

const text = i18n.getFixedT('fa', Namespace.FetchApi, 'COMMUNITY.SORT');

/** The orders of a list of questions. It opens with the first one. */
export const COMMUNITY_QUESTION_SORT_ITEMS = [
  {
    label: text('NEWEST'),
    value: CommunityQuestionSort.Newest,
    event: AnalyticsEvents.CommunitySortNewest,
  },
  {
    label: text('OLDEST'),
    value: CommunityQuestionSort.Oldest,
    event: AnalyticsEvents.CommunitySortOldest,
  },
  {
    label: text('COMMENTS'),
    value: CommunityQuestionSort.Comments,
    event: AnalyticsEvents.CommunitySortPopular,
  },
] as const;

const LIMIT = 50;

type TitledList = PagedList<CommunityQuestionCard> & {
  /** Only collections have one. */
  title?: string;
};

/** The questions at an address. Those of a collection have one order. */
export const useCommunityQuestionList = (url: string, sort?: CommunityQuestionSort, enabled = true) =>
  useFetchApiInfiniteQuery<CommunityQuestionCard, TitledList>({
    queryKey: [url, sort],
    queryFn: ({ pageParam }) => FetchApi.instance.get(url, { params: { ...pageParam, limit: LIMIT, sort } }),
    enabled,
  });

/** The same questions as the page of a collection lists, in smaller portions. */
export const useCommunityCollectionList = (enabled = true, collectionId: Id) =>
  useFetchApiInfiniteQuery<CommunityQuestionCard, TitledList>({
    queryKey: [URLS.COMMUNITY_COLLECTION, String(collectionId)],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_COLLECTION + path`${collectionId}/questions/`, {
        params: pageParam,
      }),
    enabled,
  });

export const useSearchCommunity = (q = '', enabled = true) =>
  useFetchApiInfiniteQuery<CommunityQuestionCard>({
    queryKey: [URLS.COMMUNITY_SEARCH, q],
    queryFn: ({ pageParam }) => FetchApi.instance.get(URLS.COMMUNITY_SEARCH, { params: { ...pageParam, q } }),
    enabled,
    staleTime: 0,
  });

export const useCommunityQuestionDetail = (questionId: Id, enabled = true) =>
  useFetchApiQuery<CommunityQuestion>({
    queryKey: questionKey(questionId),
    queryFn: () => FetchApi.instance.get(URLS.COMMUNITY_QUESTIONS + path`${questionId}/`),
    enabled,
  });

/** What the medical team has answered on the subject of a question. */
export const useCommunityFaq = (enabled = true, questionId: Id, faqId: Id) =>
  useFetchApiInfiniteQuery<CommunityFaqEntry>({
    queryKey: [URLS.COMMUNITY_FAQ, String(questionId), String(faqId)],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_FAQ + path`${questionId}/faq/${faqId}/`, { params: pageParam }),
    enabled,
  });
