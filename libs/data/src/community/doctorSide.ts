import { type Date, toIsoDate } from '@mirvela/date';
import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PageParam } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

const QUESTIONS_KEY = [URLS.DOCTOR_QUESTIONS];
const ANSWER_COUNT_KEY = [URLS.DOCTOR_ANSWER_COUNT];

type OnSuccess = (response: ApiResponse<unknown>) => void;

/**
 * Loads the questions that this doctor has to answer. Doesn't refetch them on window focus or reconnect, so that they
 * don't change while the doctor is typing.
 */
export const useQuestionsQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<unknown>({
    queryKey: QUESTIONS_KEY,
    enabled,
    silent,
    staleTime: 0,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });

export function useInvalidateQuestion() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: QUESTIONS_KEY }) };
}

/**
 * The returned `callback` removes the questions from the cache without refetching them. The next screen that needs them
 * loads them again.
 */
export function useRemoveQuestion() {
  const { queryClient } = useQueryClient();
  return { callback: () => queryClient.removeQueries({ queryKey: QUESTIONS_KEY, exact: true }) };
}

export const useAddAnswerMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (answer: Record<string, unknown>) => FetchApi.instance.post(URLS.DOCTOR_ANSWER, answer),
    queriesToRefetch: [QUESTIONS_KEY, ANSWER_COUNT_KEY],
    onSuccess,
  });

export const useSkipQuestion = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (skip: Record<string, unknown>) => FetchApi.instance.post(URLS.DOCTOR_SKIP_QUESTION, skip),
    queriesToRefetch: [QUESTIONS_KEY],
    onSuccess,
  });

/**
 * Fetches a list that the server normally returns in one piece, so the first request has no paging parameters. Further
 * pages are requested only if the response contains a link to them.
 */
const fetchListWithOptionalPages = (url: string, pageParam: PageParam) =>
  FetchApi.instance.get(url, { params: pageParam.offset ? pageParam : undefined });

export const useSkipQuestionReasons = (enabled = true) =>
  useFetchApiInfiniteQuery<unknown>({
    queryKey: [URLS.DOCTOR_SKIP_QUESTION_REASONS],
    queryFn: ({ pageParam }) => fetchListWithOptionalPages(URLS.DOCTOR_SKIP_QUESTION_REASONS, pageParam),
    enabled,
  });

/** Loads the medical team's FAQ entries on the same topic as the question. */
export const useDoctorFAQs = (questionId: Id, enabled = true) =>
  useFetchApiInfiniteQuery<unknown>({
    queryKey: [...QUESTIONS_KEY, String(questionId)],
    queryFn: ({ pageParam }) =>
      fetchListWithOptionalPages(URLS.DOCTOR_QUESTIONS + encodeUrl`${questionId}/faq`, pageParam),
    enabled,
  });

type AnswerCount = { count: number };

/** Loads the number of questions that the doctor has answered today. */
export const useAnswerCountQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<AnswerCount>({ queryKey: ANSWER_COUNT_KEY, enabled, silent });

/** The returned `callback` adds one to the cached count, so that it is up to date without a request. */
export function useUpdateAnswerCount() {
  const { setQueryData } = useQueryClient();
  return {
    callback: () =>
      setQueryData<AnswerCount>(ANSWER_COUNT_KEY, (answerCount) => {
        answerCount.count += 1;
      }),
  };
}

export const useTopicsQuery = (enabled = true) =>
  useFetchApiQuery<unknown>({ queryKey: [URLS.DOCTOR_QUESTION_TOPICS], enabled });

/** Loads the doctor's daily reports for a range of days. Always refetched when a screen opens. */
export function useDoctorPerformanceReport(startDate: Date, endDate: Date) {
  const dateRange = { start: toIsoDate(startDate), end: toIsoDate(endDate) };
  return useFetchApiInfiniteQuery<unknown>({
    queryKey: [URLS.DOCTOR_REPORT, dateRange.start, dateRange.end],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.DOCTOR_REPORT, { params: { ...pageParam, ...dateRange } }),
    staleTime: 0,
  });
}
