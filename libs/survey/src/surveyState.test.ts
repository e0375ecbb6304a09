import type { SurveyQuestion } from '@mirvela/data/src/survey/types';
import {
  beginSurvey,
  goToPreviousQuestion,
  IDLE_SURVEY,
  receiveFirstQuestion,
  receiveNextQuestion,
  type SurveyState,
  setCurrentAnswer,
} from './surveyState';

const question = (id: number, questionType: SurveyQuestion['questionType'] = 'range') => ({
  id,
  questionType,
});
const first = receiveFirstQuestion(beginSurvey(IDLE_SURVEY), { responseId: 7, nextQuestion: question(1) });
const second = receiveNextQuestion(setCurrentAnswer(first, { numericAnswer: 3 }), {
  progress: '40',
  nextQuestion: question(2, 'multi'),
});
const asked = ({ steps }: SurveyState) => steps.map((step) => step.question.id);

test('a question that she returns to has her answer, and those after it are gone', () => {
  const returned = goToPreviousQuestion(second);
  expect(returned.steps).toEqual([{ question: question(1), answer: { numericAnswer: 3 } }]);
  expect(asked(receiveNextQuestion(returned, { nextQuestion: question(5) }))).toEqual([1, 5]);
  expect(goToPreviousQuestion(returned)).toBe(returned);
});

test.each([
  ['a share', 60, 60],
  ['0', 0, 40],
  ['none', undefined, 40],
])('the bar after an answer with %s', (_, progress, shown) =>
  expect(receiveNextQuestion(second, { progress }).progress).toBe(shown),
);

test('while an answer is on its way nothing changes beneath it', () => {
  const sending: SurveyState = { ...second, phase: 'sending' };
  expect(goToPreviousQuestion(sending)).toBe(sending);
  expect(setCurrentAnswer(sending, { multiChoices: [1] })).toBe(sending);
});

test('an answer that brings no question leaves the present one', () =>
  expect(asked(receiveNextQuestion(second, {}))).toEqual([1, 2]));
