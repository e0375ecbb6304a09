import type { OnboardingAnswer, OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import type { AccountProfile } from '@mirvela/data/src/account/types';

/** What can be changed here: a row each, by the question and by the answer in her profile. */
export const FIELDS = [
  { title: 'BIRTH_DATE', modelKey: 'onboard_birthdate', answer: 'onboardBirthdate' },
  { title: 'CYCLE_LENGTH', modelKey: 'onboard_average_cycle_length', answer: 'onboardAverageCycleLength' },
  { title: 'PERIOD_LENGTH', modelKey: 'onboard_last_period_length', answer: 'onboardLastPeriodLength' },
] as const;

type Answers = NonNullable<AccountProfile['onboardingQuestions']>;
type Value = number | string | undefined;

/** A row whose wheel is open, or was. */
export type SelectedRow = { index: number; min: number; max: number; init: number };

/** Her answers by row. */
export type PickedValues = Partial<Record<number, Value>>;

export type PickerDialog = {
  row?: SelectedRow;
  isOpen: boolean;
  /** What its wheel says. */
  value?: number;
};

export const getSavedValues = (answers: Answers): PickedValues => ({
  ...FIELDS.map(({ answer }) => answers[answer]),
});

/**
 * The wheel of a row. It starts on what she has answered, else on what the question proposes. An answer that the
 * question no longer allows gives way to the nearest number on the wheel.
 */
export function createPickerRow(
  index: number,
  question: OnboardingQuestion,
  value: Value,
  answer: Value,
): SelectedRow {
  const { minValue: min = 0, maxValue: max = min, initialValue = min } = question;
  const init = Number((answer && value) || initialValue);
  return { index, min, max, init: Math.min(max, Math.max(min, init)) };
}

/** A wheel may still turn while its dialog goes. Whatever it says then, she has left it. */
export const withPickedValue = (dialog: PickerDialog, value: number): PickerDialog =>
  dialog.isOpen ? { ...dialog, value } : dialog;

/** What is sent: all that has a value, in the order of the rows. */
export const toAnswers = (picked: PickedValues): OnboardingAnswer[] =>
  FIELDS.flatMap(({ modelKey }, index) => {
    const answer = picked[index];
    return answer !== undefined && Number(answer) > 0 ? [{ modelKey, answer }] : [];
  });
