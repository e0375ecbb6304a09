/*
 * Lets the user answer a numeric question with a wheel.
 */
import type { OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import { Picker } from '@mirvela/ui/src/wheels/Picker';
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';

type Props = {
  question: OnboardingQuestion;
  answer?: number | string;
  /** Also called with the number at which the wheel starts, so that the user can confirm it without scrolling. */
  onAnswer: (value: number) => void;
};

/**
 * Shows fewer rows on low windows. For example, a height of 800 gives 5 rows, 650 gives 3, and
 * exactly 590 gives 2.5, because the limits themselves belong to the smaller size.
 */
const getVisibleRowCount = (windowHeight: number) => (windowHeight > 690 ? 5 : windowHeight > 590 ? 3 : 2.5);

export function NumberQuestion({ question, answer, onAnswer }: Props) {
  const {
    minValue = 0,
    maxValue = 0,
    initialValue = minValue,
    unit = '',
    faQuestionText: questionText,
  } = question;
  // Fixed on mount, so new answers don't move the start of the wheel while the user scrolls. The
  // current answer wins over the one from the server, then comes the suggested value.
  const [startValue] = useState(() => Number(answer ?? question.answer ?? initialValue));
  const value = answer === undefined ? undefined : Number(answer);
  return (
    <Picker
      aria-label={questionText}
      minValue={minValue}
      maxValue={maxValue}
      initialValue={startValue}
      labelSuffix={unit}
      padding={getVisibleRowCount(useWindowDimensions().height)}
      selectedItem={value === undefined ? undefined : { label: String(value), value }}
      onChange={(item) => onAnswer(item.value)}
    />
  );
}
