import { type Date, toIsoDate } from '@mirvela/date';
import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { PageParam } from '../query/pages';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';

const QUESTIONS = [URLS.DOCTOR_QUESTIONS];
const ANSWER_COUNT = [URLS.DOCTOR_ANSWER_COUNT];

type OnSuccess = (reply: ApiResponse<unknown>) => void;

/** What waits for this doctor's answer. It stays as it is while she writes, also when she looks elsewhere. */
export const useQuestionsQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<unknown>({
    queryKey: QUESTIONS,
    enabled,
    silent,
    staleTime: 0,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });

export function useInvalidateQuestion() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: QUESTIONS }) };
}

/** Forgets the questions. They are asked for again only when a screen wants them. */
export function useRemoveQuestion() {
  const { queryClient } = useQueryClient();
  return { callback: () => queryClient.removeQueries({ queryKey: QUESTIONS, exact: true }) };
}

export const useAddAnswerMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (answer: Record<string, unknown>) => FetchApi.instance.post(URLS.DOCTOR_ANSWER, answer),
    invalidates: [QUESTIONS, ANSWER_COUNT],
    onSuccess,
  });

export const useSkipQuestion = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (skip: Record<string, unknown>) => FetchApi.instance.post(URLS.DOCTOR_SKIP_QUESTION, skip),
    invalidates: [QUESTIONS],
    onSuccess,
  });

/** These lists come whole. Where a server divides one all the same, its link says how to go on. */
const readWhole = (address: string, pageParam: PageParam) =>
  FetchApi.instance.get(address, { params: pageParam.offset ? pageParam : undefined });

export const useSkipQuestionReasons = (enabled = true) =>
  useFetchApiInfiniteQuery<unknown>({
    queryKey: [URLS.DOCTOR_SKIP_QUESTION_REASONS],
    queryFn: ({ pageParam }) => readWhole(URLS.DOCTOR_SKIP_QUESTION_REASONS, pageParam),
    enabled,
  });

/** What the medical team has answered on the subject of a question. */
export const useDoctorFAQs = (questionId: Id, enabled = true) =>
  useFetchApiInfiniteQuery<unknown>({
    queryKey: [...QUESTIONS, String(questionId)],
    queryFn: ({ pageParam }) => readWhole(URLS.DOCTOR_QUESTIONS + path`${questionId}/faq`, pageParam),
    enabled,
  });

type AnswerCount = { count: number };

/** How many she has answered today. */
export const useAnswerCountQuery = (enabled = true, silent = false) =>
  useFetchApiQuery<AnswerCount>({ queryKey: ANSWER_COUNT, enabled, silent });

/** Counts one more, without asking. */
export function useUpdateAnswerCount() {
  const { setQueryData } = useQueryClient();
  return {
    callback: () =>
      setQueryData<AnswerCount>(ANSWER_COUNT, (answers) => {
        answers.count += 1;
      }),
  };
}

export const useTopicsQuery = (enabled = true) =>
  useFetchApiQuery<unknown>({ queryKey: [URLS.DOCTOR_QUESTION_TOPICS], enabled });

/** Her work from one day to another, always refetched. */
export function useDoctorPerformanceReport(start: Date, end: Date) {
  const days = { start: toIsoDate(start), end: toIsoDate(end) };
  return useFetchApiInfiniteQuery<unknown>({
    queryKey: [URLS.DOCTOR_REPORT, days.start, days.end],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.DOCTOR_REPORT, { params: { ...pageParam, ...days } }),
    staleTime: 0,
  });
}
