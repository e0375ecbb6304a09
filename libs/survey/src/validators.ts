import type { SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';

/**
 * A score must be at least 1, even if the server sends a lower minimum: 0 means that the user hasn't chosen a score.
 */
export const isSurveyAnswerRangeQuestionValid = (
  { minValue }: SurveyQuestion,
  { numericAnswer }: SurveyAnswer,
) => Number(numericAnswer ?? 0) >= Math.max(1, Number(minValue ?? 0));

export const isSurveyAnswerMultiQuestionValid = (
  { minSelections }: SurveyQuestion,
  { multiChoices: selectedIds = [] }: SurveyAnswer,
) => selectedIds.length >= Number(minSelections ?? 0);

/** The user can select only one choice, so a `minSelections` above 1 counts as 1. */
export const isSurveyAnswerSingleQuestionValid = (
  { minSelections }: SurveyQuestion,
  { selectedChoice: selectedId }: SurveyAnswer,
) => Number(minSelections ?? 0) < 1 || (selectedId ?? null) !== null;

/** Returns the translation key of the error message, or `undefined` if there is no error. */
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
