import type { OnboardingAnswer, OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import type { AccountProfile } from '@mirvela/data/src/account/types';

/**
 * The rows of the screen. `modelKey` identifies the onboarding question, and `profileKey` its field in the user's
 * profile.
 */
export const CYCLE_FIELDS = [
  { titleKey: 'BIRTH_DATE', modelKey: 'onboard_birthdate', profileKey: 'onboardBirthdate' },
  {
    titleKey: 'CYCLE_LENGTH',
    modelKey: 'onboard_average_cycle_length',
    profileKey: 'onboardAverageCycleLength',
  },
  {
    titleKey: 'PERIOD_LENGTH',
    modelKey: 'onboard_last_period_length',
    profileKey: 'onboardLastPeriodLength',
  },
] as const;

type OnboardingAnswers = NonNullable<AccountProfile['onboardingQuestions']>;
type FieldValue = number | string | undefined;

/** Settings for a number wheel. `index` is its row in `CYCLE_FIELDS`, and `init` is the number that it shows first. */
export type NumberPickerSettings = { index: number; min: number; max: number; init: number | string };

/** The values by row. The keys are indexes of `CYCLE_FIELDS`. */
export type CycleFieldValues = Partial<Record<number, FieldValue>>;

export type PickerDialog = {
  selectedRow?: NumberPickerSettings;
  isOpen: boolean;
  /** The number on the wheel. Undefined until the wheel has reported its first number. */
  pickedValue?: number;
};

export const getSavedValues = (answers: OnboardingAnswers): CycleFieldValues => ({
  ...CYCLE_FIELDS.map(({ profileKey }) => answers[profileKey]),
});

/**
 * Creates the settings for the wheel of a row. It starts at the current value, or at the question's initial value if
 * the user has never answered. A value outside the allowed range is replaced by the nearest allowed number.
 */
export function getPickerSettings(
  rowIndex: number,
  question: OnboardingQuestion,
  currentValue: FieldValue,
  savedAnswer: FieldValue,
): NumberPickerSettings {
  const { minValue: min = 0, maxValue: max = min, initialValue = min } = question;
  const startValue = Number((savedAnswer && currentValue) || initialValue);
  return { index: rowIndex, min, max, init: Math.min(max, Math.max(min, startValue)) };
}

/**
 * Stores the number that the wheel has selected. Does nothing after the dialog has closed, because the wheel may still
 * be spinning during the closing animation.
 */
export const withPickedValue = (dialog: PickerDialog, pickedValue: number): PickerDialog =>
  dialog.isOpen ? { ...dialog, pickedValue } : dialog;

/** Creates the request body. Rows without a number above 0 are left out. */
export const toAnswers = (values: CycleFieldValues): OnboardingAnswer[] =>
  CYCLE_FIELDS.flatMap(({ modelKey }, index) => {
    const answer = values[index];
    return answer !== undefined && Number(answer) > 0 ? [{ modelKey, answer }] : [];
  });
