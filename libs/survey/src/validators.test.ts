/*
 * Runs `getAnswerErrorKey` over a table of question, answer and expected error key, where
 * `undefined` means that the answer is accepted.
 */
import type { SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';
import { getAnswerErrorKey } from './validators';

const TOO_FEW_SELECTED = 'MIN_SELECTION_ERROR';

// The rows cover the edges of each rule. A score of 0 fails even without a minimum, a minimum sent
// as the string '2' counts as a number, and a choice with the id 0 counts as selected because only
// null or undefined means no choice. Text questions have no rule. The id is omitted here because
// the test adds it.
test.each<[Omit<SurveyQuestion, 'id'>, SurveyAnswer, string | undefined]>([
  [{ questionType: 'range' }, {}, 'RATE_RANGE_ERROR'],
  [{ questionType: 'range' }, { numericAnswer: 0 }, 'RATE_RANGE_ERROR'],
  [{ questionType: 'range' }, { numericAnswer: 1 }, undefined],
  [{ questionType: 'range', minValue: 2 }, { numericAnswer: 1 }, 'RATE_RANGE_ERROR'],
  [{ questionType: 'multi' }, { multiChoices: [] }, undefined],
  [{ questionType: 'multi', minSelections: 2 }, { multiChoices: [1] }, TOO_FEW_SELECTED],
  [{ questionType: 'multi', minSelections: '2' }, { multiChoices: [1, 2] }, undefined],
  [{ questionType: 'single' }, { selectedChoice: null }, undefined],
  [{ questionType: 'single', minSelections: 1 }, { selectedChoice: null }, TOO_FEW_SELECTED],
  [{ questionType: 'single', minSelections: 1 }, { selectedChoice: 0 }, undefined],
  [{ questionType: 'short_text' }, {}, undefined],
])('the question %j with the answer %j', (question, answer, expectedErrorKey) =>
  expect(getAnswerErrorKey({ id: 1, ...question }, answer)).toBe(expectedErrorKey),
);
