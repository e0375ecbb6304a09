import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { getResponseItems } from '../layouts/getResponseItems';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { SurveyAnswer, SurveyNextReply, SurveyStartReply, SurveySubject, SurveyThankYou } from './types';

const removeEmptyValues = (surveySubject: SurveySubject) =>
  Object.fromEntries(
    Object.entries(surveySubject).filter(([, value]) => value !== undefined && value !== null),
  );

type RatedRecord = { code?: unknown; orderCode?: unknown } | null | undefined;

/**
 * Whether a cached response belongs to the visit or the order that the survey is about. Such responses must be
 * refetched, because they say whether the user can still give a rating.
 */
function isAboutSameSubject(body: unknown, { reservationCode, orderCode }: SurveySubject) {
  const records = [body, getResponseItems(body)].flat() as RatedRecord[];
  return records.some((record) =>
    reservationCode ? record?.code === reservationCode : orderCode && record?.orderCode === orderCode,
  );
}

/**
 * Refetches everything that a finished survey has changed: the product's reviews, and the pages that ask the user for a
 * rating.
 */
function useRefetchAfterSurvey() {
  const { queryClient } = useQueryClient();
  return (surveySubject: SurveySubject = {}) => {
    if (surveySubject.productId) {
      const path = URLS.E_COMMERCE_PRODUCT_REVIEWS(String(surveySubject.productId));
      queryClient.invalidateQueries({ queryKey: [path] });
    }
    // Search the cached responses instead of the query keys, because the server decides the URLs of these pages.
    queryClient.invalidateQueries({
      predicate: ({ state }) =>
        isAboutSameSubject((state.data as ApiResponse<unknown> | undefined)?.data, surveySubject),
    });
  };
}

type StartSurveyVariables = { slug: string; integrationMeta?: SurveySubject };

export function useStartSurvey(onData?: (response: SurveyStartReply) => void, onError?: () => void) {
  const refetchAfterSurvey = useRefetchAfterSurvey();
  return useFetchApiMutation({
    mutationFn: ({ slug, integrationMeta = {} }: StartSurveyVariables) =>
      FetchApi.instance.post<SurveyStartReply>(URLS.START_SURVEY(slug), {
        integrationMeta: removeEmptyValues(integrationMeta),
      }),
    onSuccess({ data }, { integrationMeta }) {
      onData?.(data);
      // The user has already finished the survey, for example on another device.
      if (data.completed) refetchAfterSurvey(integrationMeta);
    },
    onError: () => onError?.(),
  });
}

type AnswerVariables = { responseId: number | string; answer: SurveyAnswer & { question: number } };

/**
 * Sends the answer to a question. The response contains the next question. `surveySubject` is the visit or the product
 * that the survey is about.
 */
export function useNextQuestionSurvey(
  onData?: (response: SurveyNextReply) => void,
  surveySubject?: SurveySubject,
) {
  const refetchAfterSurvey = useRefetchAfterSurvey();
  return useFetchApiMutation({
    mutationFn: ({ responseId, answer }: AnswerVariables) =>
      FetchApi.instance.post<SurveyNextReply>(URLS.NEXT_QUESTION_SURVEY(responseId), answer),
    onSuccess: ({ data }) => onData?.(data),
    onSettled(response) {
      // A failed request may still have reached the server and completed the survey.
      if (!response || response.data.completed) refetchAfterSurvey(surveySubject);
    },
  });
}

export function useSurveyThankYouData(surveySlug: string) {
  return useFetchApiQuery<SurveyThankYou>({
    queryKey: [URLS.TELEHEALTH_SURVEY_THANK_YOU, surveySlug],
    queryFn: ({ queryKey: [path, slug] }) => FetchApi.instance.get(path, { params: { surveySlug: slug } }),
  });
}
