import type { SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';

/** A score is at least 1, also where the server allows less. */
export const isSurveyAnswerRangeQuestionValid = (
  { minValue }: SurveyQuestion,
  { numericAnswer }: SurveyAnswer,
) => Number(numericAnswer ?? 0) >= Math.max(1, Number(minValue ?? 0));

export const isSurveyAnswerMultiQuestionValid = (
  { minSelections }: SurveyQuestion,
  { multiChoices = [] }: SurveyAnswer,
) => multiChoices.length >= Number(minSelections ?? 0);

/** There is one to choose, however many the server asks for. */
export const isSurveyAnswerSingleQuestionValid = (
  { minSelections }: SurveyQuestion,
  { selectedChoice }: SurveyAnswer,
) => Number(minSelections ?? 0) < 1 || (selectedChoice ?? null) !== null;

/** The text that says what an answer lacks, by its key, or nothing when it may go. */
export function getAnswerErrorKey(question: SurveyQuestion, answer: SurveyAnswer) {
  switch (question.questionType) {
    case 'range':
      return isSurveyAnswerRangeQuestionValid(question, answer) ? undefined : 'RATE_RANGE_ERROR';
    case 'multi':
      return isSurveyAnswerMultiQuestionValid(question, answer) ? undefined : 'MIN_SELECTION_ERROR';
    case 'single':
      return isSurveyAnswerSingleQuestionValid(question, answer) ? undefined : 'MIN_SELECTION_ERROR';
  }
}
