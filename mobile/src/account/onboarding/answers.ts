import type { OnboardingAnswer, OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import { Date, DateFormat } from '@mirvela/date';

export const FIRST_DAY_KEY = 'onboard_first_day_last_period';
const PERIOD_LENGTH = 'onboard_last_period_length';
const USUAL_LENGTH = 5;

/** What she has answered so far, by the id of the question. */
export type Answers = Record<number, OnboardingAnswer>;

/** As a day travels. */
export const toApiDate = (date: Date) => date.toFormat(DateFormat.Standard, true);

export const removeAnswer = (answers: Answers, id: number): Answers =>
  Object.fromEntries(Object.entries(answers).filter(([key]) => key !== String(id)));

/** A length of nothing is no answer. */
export const isAnswered = (answers: Answers, question?: OnboardingQuestion) =>
  question !== undefined && Boolean(answers[question.id]?.answer);

/** The period that begins on a day, as long as she says hers are. */
export function getPeriodDays(firstDay: string, answers: Answers): Date[] {
  const known = Object.values(answers).find(({ modelKey }) => modelKey === PERIOD_LENGTH);
  const length = Number(known?.answer) || USUAL_LENGTH;
  return Array.from({ length }, (_, day) => Date(firstDay).add(day, 'day'));
}
