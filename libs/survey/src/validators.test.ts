import type { SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';
import { getAnswerErrorKey } from './validators';

const few = 'MIN_SELECTION_ERROR';

test.each<[Omit<SurveyQuestion, 'id'>, SurveyAnswer, string | undefined]>([
  [{ questionType: 'range' }, {}, 'RATE_RANGE_ERROR'],
  [{ questionType: 'range' }, { numericAnswer: 0 }, 'RATE_RANGE_ERROR'],
  [{ questionType: 'range' }, { numericAnswer: 1 }, undefined],
  [{ questionType: 'range', minValue: 2 }, { numericAnswer: 1 }, 'RATE_RANGE_ERROR'],
  [{ questionType: 'multi' }, { multiChoices: [] }, undefined],
  [{ questionType: 'multi', minSelections: 2 }, { multiChoices: [1] }, few],
  [{ questionType: 'multi', minSelections: '2' }, { multiChoices: [1, 2] }, undefined],
  [{ questionType: 'single' }, { selectedChoice: null }, undefined],
  [{ questionType: 'single', minSelections: 1 }, { selectedChoice: null }, few],
  [{ questionType: 'single', minSelections: 1 }, { selectedChoice: 0 }, undefined],
  [{ questionType: 'short_text' }, {}, undefined],
])('%j with %j', (question, answer, complaint) =>
  expect(getAnswerErrorKey({ id: 1, ...question }, answer)).toBe(complaint),
);
