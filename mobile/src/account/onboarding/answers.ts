import type { OnboardingAnswer, OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import { Date, DateFormat } from '@mirvela/date';

export const FIRST_PERIOD_DAY_QUESTION_KEY = 'onboard_first_day_last_period';
const PERIOD_LENGTH_QUESTION_KEY = 'onboard_last_period_length';
const DEFAULT_PERIOD_LENGTH = 5;

/** The keys are the ids of the questions. */
export type Answers = Record<number, OnboardingAnswer>;

export const toApiDate = (date: Date) => date.toFormat(DateFormat.Standard, true);

export const removeAnswer = (answers: Answers, questionId: number): Answers =>
  Object.fromEntries(Object.entries(answers).filter(([key]) => key !== String(questionId)));

/** Returns false for the number 0, because no cycle or period has 0 days. */
export const isAnswered = (answers: Answers, question?: OnboardingQuestion) =>
  question !== undefined && Boolean(answers[question.id]?.answer);

/** Returns the days of the period that starts on `firstDay`: as many as the user has entered, or 5 by default. */
export function getPeriodDays(firstDay: string, answers: Answers): Date[] {
  const periodLengthAnswer = Object.values(answers).find(
    ({ modelKey }) => modelKey === PERIOD_LENGTH_QUESTION_KEY,
  );
  const periodLength = Number(periodLengthAnswer?.answer) || DEFAULT_PERIOD_LENGTH;
  return Array.from({ length: periodLength }, (_, dayIndex) => Date(firstDay).add(dayIndex, 'day'));
}
