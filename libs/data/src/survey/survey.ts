import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { unwrapItems } from '../layouts/unwrapItems';
import type { ApiResponse } from '../query/types';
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

type Told = { code?: unknown; orderCode?: unknown } | null | undefined;

/** Whether an answer tells of that visit, or has the lines of that order, about which a page asks her. */
function tellsOf(body: unknown, { reservationCode, orderCode }: IntegrationMeta) {
  const told = [body, unwrapItems(body)].flat() as Told[];
  return told.some((one) =>
    reservationCode ? one?.code === reservationCode : orderCode && one?.orderCode === orderCode,
  );
}

/** Invalidates what a finished survey has changed: the reviews of a product, and the pages that have asked for it. */
function useReadRated() {
  const { queryClient } = useQueryClient();
  return (about: IntegrationMeta = {}) => {
    if (about.productId) {
      const path = URLS.E_COMMERCE_PRODUCT_REVIEWS(String(about.productId));
      queryClient.invalidateQueries({ queryKey: [path] });
    }
    // The server chooses the addresses under which they ask.
    queryClient.invalidateQueries({
      predicate: ({ state }) => tellsOf((state.data as ApiResponse<unknown> | undefined)?.data, about),
    });
  };
}

type Start = { slug: string; integrationMeta?: IntegrationMeta };

export function useStartSurvey(onData?: (reply: SurveyStartReply) => void, onError?: () => void) {
  const readRated = useReadRated();
  return useFetchApiMutation({
    mutationFn: ({ slug, integrationMeta = {} }: Start) =>
      FetchApi.instance.post<SurveyStartReply>(URLS.START_SURVEY(slug), {
        integrationMeta: withoutGaps(integrationMeta),
      }),
    onSuccess({ data }, { integrationMeta }) {
      onData?.(data);
      // It has been finished elsewhere.
      if (data.completed) readRated(integrationMeta);
    },
    onError: () => onError?.(),
  });
}

type Next = { responseId: number | string; answer: SurveyAnswer & { question: number } };

/** Sends an answer in a survey about something. */
export function useNextQuestionSurvey(onData?: (reply: SurveyNextReply) => void, about?: IntegrationMeta) {
  const readRated = useReadRated();
  return useFetchApiMutation({
    mutationFn: ({ responseId, answer }: Next) =>
      FetchApi.instance.post<SurveyNextReply>(URLS.NEXT_QUESTION_SURVEY(responseId), answer),
    onSuccess: ({ data }) => onData?.(data),
    onSettled(reply) {
      // An answer that was lost may have been the last one.
      if (!reply || reply.data.completed) readRated(about);
    },
  });
}

export function useSurveyThankYouData(surveySlug: string) {
  return useFetchApiQuery<SurveyThankYou>({
    queryKey: [URLS.TELEHEALTH_SURVEY_THANK_YOU, surveySlug],
    queryFn: ({ queryKey: [path, slug] }) => FetchApi.instance.get(path, { params: { surveySlug: slug } }),
  });
}
