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

export type Editing = {
  /** What the wheels have said, by row. All else stays as her profile has it. */
  picked: Record<number, number>;
  row?: SelectedRow;
  isOpen: boolean;
  /** She has kept something. */
  isChanged: boolean;
};

type Step =
  | { type: 'open'; row: SelectedRow }
  | { type: 'turn'; value: number }
  | { type: 'keep'; answers: Answers }
  | { type: 'cancel' };

export const UNTOUCHED: Editing = { picked: {}, isOpen: false, isChanged: false };

export const valuesOf = (picked: Editing['picked'], answers: Answers): Value[] =>
  FIELDS.map(({ answer }, index) => picked[index] ?? answers[answer]);

/**
 * The wheel of a row. It starts on what she has answered, else on what the question proposes. An answer that the
 * question no longer allows gives way to the nearest number on the wheel.
 */
export function rowOf(index: number, question: OnboardingQuestion, value: Value, answer: Value): SelectedRow {
  const { minValue: min = 0, maxValue: max = min, initialValue = min } = question;
  const init = Number((answer && value) || initialValue);
  return { index, min, max, init: Math.min(max, Math.max(min, init)) };
}

export function edit(editing: Editing, step: Step): Editing {
  switch (step.type) {
    case 'open':
      return { ...editing, row: step.row, isOpen: true };
    case 'turn':
      // A wheel may still turn while its dialog goes. Whatever it says then, she has left it.
      if (!editing.isOpen || !editing.row) return editing;
      return { ...editing, picked: { ...editing.picked, [editing.row.index]: step.value } };
    case 'keep': {
      // A number that she picked is another answer than the profile's text, also when both say 28.
      const differs = valuesOf(editing.picked, step.answers).some(
        (value, index) => value !== step.answers[FIELDS[index]?.answer as keyof Answers],
      );
      return { ...editing, isOpen: false, isChanged: editing.isChanged || differs };
    }
    case 'cancel':
      return { ...UNTOUCHED, row: editing.row };
  }
}

/** What is sent: all that has a value, in the order of the rows. */
export const answersOf = (values: Value[]): OnboardingAnswer[] =>
  FIELDS.flatMap(({ modelKey }, index) => {
    const answer = values[index];
    return answer !== undefined && Number(answer) > 0 ? [{ modelKey, answer }] : [];
  });
