import type { SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';

export type QuestionProps = {
  question: SurveyQuestion;
  value: SurveyAnswer;
  /** Receives the complete new value, not only the change. */
  onChange: (answer: SurveyAnswer) => void;
  /** The question's text for screen readers. */
  label: string;
};
