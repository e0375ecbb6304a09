/*
 * Checks the transitions of a run as pure functions. The fixtures chain them into a run with two
 * questions, and the tests derive their cases from it without changing it, so their order doesn't
 * matter.
 */
import type { SurveyQuestion } from '@mirvela/data/src/survey/types';
import { answer, answered, back, begin, NO_RUN, type Run, started } from './run';

const question = (id: number, questionType: SurveyQuestion['questionType'] = 'range') => ({
  id,
  questionType,
});
const first = started(begin(NO_RUN), { responseId: 7, nextQuestion: question(1) });
/**
 * The progress arrives as a string and is stored as the number 40, the value that the progress
 * cases expect as fallback.
 */
const second = answered(answer(first, { numericAnswer: 3 }), {
  progress: '40',
  nextQuestion: question(2, 'multi'),
});
const asked = ({ steps }: Run) => steps.map((step) => step.question.id);

test('a question that she returns to has her answer, and those after it are gone', () => {
  const returned = back(second);
  expect(returned.steps).toEqual([{ question: question(1), answer: { numericAnswer: 3 } }]);
  expect(asked(answered(returned, { nextQuestion: question(5) }))).toEqual([1, 5]);
  // `toBe` compares identity: with one step left, `back` returns the same object.
  expect(back(returned)).toBe(returned);
});

test.each([
  ['a share', 60, 60],
  ['0', 0, 40],
  ['none', undefined, 40],
])('the bar after an answer with %s', (_, progress, shown) =>
  expect(answered(second, { progress }).progress).toBe(shown),
);

test('while an answer is on its way nothing changes beneath it', () => {
  // Only the phase differs from `second`, so the phase alone must block both calls.
  const sending: Run = { ...second, phase: 'sending' };
  expect(back(sending)).toBe(sending);
  expect(answer(sending, { multiChoices: [1] })).toBe(sending);
});

test('an answer that brings no question leaves the present one', () =>
  expect(asked(answered(second, {}))).toEqual([1, 2]));
