import i18n, { Namespace } from '@mirvela/i18n';
import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { CommunityQuestionSort } from './enums';
import { questionKey } from './keys';
import type { CommunityFaqEntry, CommunityQuestion, CommunityQuestionCard } from './types';

const translate = i18n.getFixedT('fa', Namespace.FetchApi, 'COMMUNITY.SORT');

/** Sort options for lists of questions. The first option is the default. `event` is a key of `AnalyticsEvents`. */
export const COMMUNITY_QUESTION_SORT_ITEMS = [
  {
    label: translate('NEWEST'),
    value: CommunityQuestionSort.Newest,
    event: 'CommunitySortNewest',
  },
  {
    label: translate('OLDEST'),
    value: CommunityQuestionSort.Oldest,
    event: 'CommunitySortOldest',
  },
  {
    label: translate('COMMENTS'),
    value: CommunityQuestionSort.Comments,
    event: 'CommunitySortPopular',
  },
] as const;

const QUESTIONS_PER_PAGE = 50;

type QuestionListResponse = PagedList<CommunityQuestionCard> & {
  /** Only collections have a title. */
  title?: string;
};

/** Loads a list of questions, or a collection, by its URL. Collections have a fixed order, so omit `sort` for them. */
export const useCommunityQuestionList = (url: string, sort?: CommunityQuestionSort, enabled = true) =>
  useFetchApiInfiniteQuery<CommunityQuestionCard, QuestionListResponse>({
    queryKey: [url, sort],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(url, { params: { ...pageParam, limit: QUESTIONS_PER_PAGE, sort } }),
    enabled,
  });

/** Loads the questions of a collection by its id, in smaller pages than `useCommunityQuestionList`. */
export const useCommunityCollectionList = (enabled = true, collectionId: Id) =>
  useFetchApiInfiniteQuery<CommunityQuestionCard, QuestionListResponse>({
    queryKey: [URLS.COMMUNITY_COLLECTION, String(collectionId)],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_COLLECTION + encodeUrl`${collectionId}/questions/`, {
        params: pageParam,
      }),
    enabled,
  });

export const useSearchCommunity = (searchTerm = '', enabled = true) =>
  useFetchApiInfiniteQuery<CommunityQuestionCard>({
    queryKey: [URLS.COMMUNITY_SEARCH, searchTerm],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_SEARCH, { params: { ...pageParam, q: searchTerm } }),
    enabled,
    staleTime: 0,
  });

/** `onResponse` is called after each successful fetch. */
export const useCommunityQuestionDetail = (
  questionId: Id,
  enabled = true,
  onResponse?: (response: ApiResponse<CommunityQuestion>) => void,
) =>
  useFetchApiQuery<CommunityQuestion>({
    queryKey: questionKey(questionId),
    queryFn: () => FetchApi.instance.get(URLS.COMMUNITY_QUESTIONS + encodeUrl`${questionId}/`),
    enabled,
    onSuccess: onResponse,
  });

/** Loads the medical team's FAQ entries on the same topic as the question. */
export const useCommunityFaq = (enabled = true, questionId: Id, faqId: Id) =>
  useFetchApiInfiniteQuery<CommunityFaqEntry>({
    queryKey: [URLS.COMMUNITY_FAQ, String(questionId), String(faqId)],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.COMMUNITY_FAQ + encodeUrl`${questionId}/faq/${faqId}/`, {
        params: pageParam,
      }),
    enabled,
  });
