/*
 * Exercises the survey's state transitions without React or a server. Two shared states are built
 * by chaining the transitions in the order of a real survey: begin, first question, answer, next
 * question. The tests start from the second state, which the transitions copy instead of
 * modifying.
 */
import type { SurveyQuestion } from '@mirvela/data/src/survey/types';
import {
  beginSurvey,
  goToPreviousQuestion,
  INITIAL_SURVEY_STATE,
  receiveFirstQuestion,
  receiveNextQuestion,
  type SurveyState,
  setCurrentAnswer,
} from './surveyState';

const createQuestion = (id: number, questionType: SurveyQuestion['questionType'] = 'range') => ({
  id,
  questionType,
});
/**
 * `beginSurvey` must come first in this chain, but it's `receiveFirstQuestion` that sets the phase
 * "answering", without which `setCurrentAnswer` would ignore the score below.
 */
const firstQuestionState = receiveFirstQuestion(beginSurvey(INITIAL_SURVEY_STATE), {
  responseId: 7,
  nextQuestion: createQuestion(1),
});
/**
 * After this step, question 1 holds the score 3, question 2 is on the screen and the progress is
 * 40.
 */
const secondQuestionState = receiveNextQuestion(setCurrentAnswer(firstQuestionState, { numericAnswer: 3 }), {
  progress: '40',
  nextQuestion: createQuestion(2, 'multi'),
});
const getQuestionIds = ({ shownQuestions }: SurveyState) => shownQuestions.map(({ question }) => question.id);

test('going back shows the previous question with its score and removes the later question', () => {
  const previousState = goToPreviousQuestion(secondQuestionState);
  expect(previousState.shownQuestions).toEqual([
    { question: createQuestion(1), answer: { numericAnswer: 3 } },
  ]);
  // The server may branch differently after a return: question 5 takes the place of question 2.
  expect(getQuestionIds(receiveNextQuestion(previousState, { nextQuestion: createQuestion(5) }))).toEqual([
    1, 5,
  ]);
  // Only one question is left, so the state comes back as the same object, not as a copy.
  expect(goToPreviousQuestion(previousState)).toBe(previousState);
});

// `Number(undefined)` is NaN, which is falsy like 0, so both cases keep the earlier 40.
test.each([
  ['a number', 60, 60],
  ['0', 0, 40],
  ['no value', undefined, 40],
])('the progress bar ignores a missing or zero value: the response has %s', (_, progress, expectedProgress) =>
  expect(receiveNextQuestion(secondQuestionState, { progress }).progress).toBe(expectedProgress),
);

test("the user can't go back or change an answer while it is being sent", () => {
  const sendingState: SurveyState = { ...secondQuestionState, phase: 'sending' };
  expect(goToPreviousQuestion(sendingState)).toBe(sendingState);
  expect(setCurrentAnswer(sendingState, { multiChoices: [1] })).toBe(sendingState);
});

test('a response without a next question keeps the current question', () =>
  expect(getQuestionIds(receiveNextQuestion(secondQuestionState, {}))).toEqual([1, 2]));
