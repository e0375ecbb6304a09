import { FetchApi } from '../client/FetchApi';
import { toCamelCase } from '../client/keyCase';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import type { InputType } from './enums';
import type { AccountProfile } from './types';

export type OnboardingQuestion = {
  id: number;
  /** The field of her profile that the answer fills. */
  modelKey: string;
  inputType: InputType;
  faQuestionText: string;
  tooltip?: string;
  icon?: string;
  minValue?: number;
  maxValue?: number;
  /** A number for a wheel, a date for a calendar. */
  initialValue?: number | string;
  unit?: string;
  /** What she has answered before. */
  answer?: number | string;
};

/** A day is written "2025-12-22". */
export type OnboardingAnswer = { modelKey: string; answer: number | string };

export function useOnboardingQuestions(enabled = true) {
  return useFetchApiInfiniteQuery<OnboardingQuestion>({ queryKey: [URLS.ONBOARDING_QUESTIONS], enabled });
}

/**
 * Saves what she says of herself. Her profile shows it at once, and her cycle is refetched, unless the caller
 * `loadsAnew` what follows from the answers.
 */
export function useJoinAnswerOnboardingQuestions(callback: () => void, loadsAnew = false) {
  const { queryClient, setQueryData } = useQueryClient();
  return useFetchApiMutation({
    mutationFn: (answers: OnboardingAnswer[]) =>
      FetchApi.instance.post(URLS.ANSWER_ONBOARDING_QUESTIONS, answers),
    invalidates: [[URLS.PROFILE], [URLS.HOME], [URLS.ANALYSIS], [URLS.STORY_LIST]],
    invalidatesOnlyOnError: loadsAnew,
    onSuccess(_reply, answers) {
      const given = answers.map(({ modelKey, answer }) => [toCamelCase(modelKey), String(answer)]);
      setQueryData<AccountProfile>([URLS.PROFILE], (profile) => {
        profile.onboardingQuestions = { ...profile.onboardingQuestions, ...Object.fromEntries(given) };
      });
      // Read when a screen next needs them: the questions propose what she answered last.
      for (const path of [URLS.ANALYSIS, URLS.ONBOARDING_QUESTIONS])
        queryClient.invalidateQueries({ queryKey: [path], refetchType: 'none' });
      callback();
    },
  });
}
