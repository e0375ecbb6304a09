import { FetchApi } from '../client/FetchApi';
import { keysToCamelCase, toCamelCase } from '../client/keyCase';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import type { InputType } from './enums';
import type { AccountProfile } from './types';

export type OnboardingQuestion = {
  id: number;
  /** Identifies the question: the name of its field in the user's profile, in snake_case. */
  modelKey: string;
  inputType: InputType;
  /** The question in Persian ("fa" is the language code). */
  faQuestionText: string;
  tooltip?: string;
  icon?: string;
  minValue?: number;
  maxValue?: number;
  /** A number for a picker, a date for a calendar. */
  initialValue?: number | string;
  unit?: string;
  /** The number or date that the user saved last. */
  answer?: number | string;
};

/** `modelKey` identifies the question. Dates have the format "2025-12-22". */
export type OnboardingAnswer = { modelKey: string; answer: number | string };
/** Some programs already use the key that is sent to the server. */
type SnakeCaseAnswer = { model_key: string; answer: number | string };

export function useOnboardingQuestions(enabled = true) {
  return useFetchApiInfiniteQuery<OnboardingQuestion>({ queryKey: [URLS.ONBOARDING_QUESTIONS], enabled });
}

/**
 * Saves answers to the questions that new users get after joining the app, and updates the cached profile at once. By
 * default it also refetches the affected queries. With `skipRefetch`, the caller must refetch them after a success.
 */
export function useJoinAnswerOnboardingQuestions(onSuccess: () => void, skipRefetch = false) {
  const { queryClient, setQueryData } = useQueryClient();
  return useFetchApiMutation({
    mutationFn: (answers: (OnboardingAnswer | SnakeCaseAnswer)[]) =>
      FetchApi.instance.post(URLS.ANSWER_ONBOARDING_QUESTIONS, answers),
    queriesToRefetch: [[URLS.PROFILE], [URLS.HOME], [URLS.ANALYSIS], [URLS.STORY_LIST]],
    refetchesOnlyOnError: skipRefetch,
    onSuccess(_response, answers) {
      const answeredFields = (keysToCamelCase(answers) as OnboardingAnswer[]).map(({ modelKey, answer }) => [
        toCamelCase(modelKey),
        String(answer),
      ]);
      setQueryData<AccountProfile>([URLS.PROFILE], (profile) => {
        profile.onboardingQuestions = {
          ...profile.onboardingQuestions,
          ...Object.fromEntries(answeredFields),
        };
      });
      // Only mark these queries as stale. They are refetched when a screen uses them, so that the questions show the
      // latest values.
      for (const path of [URLS.ANALYSIS, URLS.ONBOARDING_QUESTIONS])
        queryClient.invalidateQueries({ queryKey: [path], refetchType: 'none' });
      onSuccess();
    },
  });
}
