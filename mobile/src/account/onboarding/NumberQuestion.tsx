import type { OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import { Picker } from '@mirvela/ui/src/wheels/Picker';
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';

type Props = {
  question: OnboardingQuestion;
  answer?: number | string;
  /** Also told of the number on which the wheel starts: leaving it there is an answer. */
  onAnswer: (value: number) => void;
};

/** How many rows a window has room for. */
const rowsIn = (height: number) => (height > 690 ? 5 : height > 590 ? 3 : 2.5);

/** Asks for a number on a wheel. */
export function NumberQuestion({ question, answer, onAnswer }: Props) {
  const { minValue = 0, maxValue = 0, initialValue = minValue, unit = '', faQuestionText } = question;
  const [start] = useState(() => Number(answer ?? question.answer ?? initialValue));
  const value = answer === undefined ? undefined : Number(answer);
  return (
    <Picker
      aria-label={faQuestionText}
      minValue={minValue}
      maxValue={maxValue}
      initialValue={start}
      labelSuffix={unit}
      padding={rowsIn(useWindowDimensions().height)}
      selectedItem={value === undefined ? undefined : { label: String(value), value }}
      onChange={(item) => onAnswer(item.value)}
    />
  );
}
