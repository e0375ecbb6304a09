import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type {
  IntegrationMeta,
  SurveyAnswer,
  SurveyNextReply,
  SurveyStartReply,
  SurveyThankYou,
} from './types';

const withoutGaps = (meta: IntegrationMeta) =>
  Object.fromEntries(Object.entries(meta).filter(([, value]) => value !== undefined && value !== null));

/** A finished survey about a product is a review of it. */
function useReadReviews() {
  const { queryClient } = useQueryClient();
  return ({ productId }: IntegrationMeta = {}) => {
    if (!productId) return;
    const path = URLS.E_COMMERCE_PRODUCT_REVIEWS(String(productId));
    queryClient.invalidateQueries({ queryKey: [path] });
  };
}

type Start = { slug: string; integrationMeta?: IntegrationMeta };

export function useStartSurvey(onData?: (reply: SurveyStartReply) => void, onError?: () => void) {
  const readReviews = useReadReviews();
  return useFetchApiMutation({
    mutationFn: ({ slug, integrationMeta = {} }: Start) =>
      FetchApi.instance.post<SurveyStartReply>(URLS.START_SURVEY(slug), {
        integrationMeta: withoutGaps(integrationMeta),
      }),
    onSuccess({ data }, { integrationMeta }) {
      onData?.(data);
      // It has been finished elsewhere.
      if (data.completed) readReviews(integrationMeta);
    },
    onError: () => onError?.(),
  });
}

type Next = { responseId: number | string; answer: SurveyAnswer & { question: number } };

/** Sends an answer in a survey about something. */
export function useNextQuestionSurvey(onData?: (reply: SurveyNextReply) => void, about?: IntegrationMeta) {
  const readReviews = useReadReviews();
  return useFetchApiMutation({
    mutationFn: ({ responseId, answer }: Next) =>
      FetchApi.instance.post<SurveyNextReply>(URLS.NEXT_QUESTION_SURVEY(responseId), answer),
    onSuccess: ({ data }) => onData?.(data),
    onSettled(reply) {
      // An answer that was lost may have been the last one.
      if (!reply || reply.data.completed) readReviews(about);
    },
  });
}

export function useSurveyThankYouData(surveySlug: string) {
  return useFetchApiQuery<SurveyThankYou>({
    queryKey: [URLS.TELEHEALTH_SURVEY_THANK_YOU, surveySlug],
    queryFn: ({ queryKey: [path, slug] }) => FetchApi.instance.get(path, { params: { surveySlug: slug } }),
  });
}
