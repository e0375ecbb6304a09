import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type {
  IntegrationMeta,
  SurveyAnswer,
  SurveyNextReply,
  SurveyStartReply,
  SurveyThankYou,
} from './types';

const withoutGaps = (meta: IntegrationMeta) =>
  Object.fromEntries(Object.entries(meta).filter(([, value]) => value !== undefined && value !== null));

type Start = { slug: string; integrationMeta?: IntegrationMeta };

export function useStartSurvey(onData?: (reply: SurveyStartReply) => void, onError?: () => void) {
  return useFetchApiMutation({
    mutationFn: ({ slug, integrationMeta = {} }: Start) =>
      FetchApi.instance.post<SurveyStartReply>(URLS.START_SURVEY(slug), {
        integrationMeta: withoutGaps(integrationMeta),
      }),
    onSuccess: ({ data }) => onData?.(data),
    onError: () => onError?.(),
  });
}

type Next = { responseId: number | string; answer: SurveyAnswer & { question: number } };

export function useNextQuestionSurvey(onData?: (reply: SurveyNextReply) => void) {
  return useFetchApiMutation({
    mutationFn: ({ responseId, answer }: Next) =>
      FetchApi.instance.post<SurveyNextReply>(URLS.NEXT_QUESTION_SURVEY(responseId), answer),
    onSuccess: ({ data }) => onData?.(data),
  });
}

export function useSurveyThankYouData(surveySlug: string) {
  return useFetchApiQuery<SurveyThankYou>({
    queryKey: [URLS.TELEHEALTH_SURVEY_THANK_YOU, surveySlug],
    queryFn: ({ queryKey: [path, slug] }) => FetchApi.instance.get(path, { params: { surveySlug: slug } }),
  });
}
