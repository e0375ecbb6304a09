import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { InputType } from './enums';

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

export function useJoinAnswerOnboardingQuestions(callback: () => void) {
  return useFetchApiMutation({
    mutationFn: (answers: OnboardingAnswer[]) =>
      FetchApi.instance.post(URLS.ANSWER_ONBOARDING_QUESTIONS, answers),
    changes: [[URLS.PROFILE]],
    updatesCache: true,
    onSuccess: () => callback(),
  });
}
