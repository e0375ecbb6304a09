import type { SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';

export type QuestionProps = {
  question: SurveyQuestion;
  value: SurveyAnswer;
  /** Receives the whole answer anew. */
  onChange: (answer: SurveyAnswer) => void;
  /** What the question is called for screen readers. */
  name: string;
};
