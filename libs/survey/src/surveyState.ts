import type {
  SurveyAnswer,
  SurveyNextReply,
  SurveyQuestion,
  SurveyStartReply,
} from '@mirvela/data/src/survey/types';

type QuestionWithAnswer = { question: SurveyQuestion; answer: SurveyAnswer };

export type SurveyState = {
  /** The user can answer or go back only in the phase "answering", not while a request is pending. */
  phase: 'idle' | 'starting' | 'answering' | 'sending';
  /** The questions so far. The last one is on the screen. */
  shownQuestions: QuestionWithAnswer[];
  responseId?: number | string;
  completed: boolean;
  /** From 0 to 100. */
  progress: number;
};

export const INITIAL_SURVEY_STATE: SurveyState = {
  phase: 'idle',
  shownQuestions: [],
  completed: false,
  progress: 0,
};

const addEmptyAnswer = (question: SurveyQuestion): QuestionWithAnswer => ({
  question,
  answer: question.questionType === 'multi' ? { multiChoices: [] } : {},
});

export const beginSurvey = ({ progress }: SurveyState): SurveyState => ({
  ...INITIAL_SURVEY_STATE,
  phase: 'starting',
  progress,
});

export const receiveFirstQuestion = (state: SurveyState, response: SurveyStartReply): SurveyState => ({
  ...state,
  phase: 'answering',
  completed: response.completed ?? false,
  shownQuestions: response.nextQuestion ? [addEmptyAnswer(response.nextQuestion)] : [],
  responseId: response.responseId ?? undefined,
});

export function setCurrentAnswer(state: SurveyState, answer: SurveyAnswer): SurveyState {
  const questionWithAnswer = state.shownQuestions.at(-1);
  if (!questionWithAnswer || state.phase !== 'answering') return state;
  return {
    ...state,
    shownQuestions: [...state.shownQuestions.slice(0, -1), { ...questionWithAnswer, answer }],
  };
}

export const receiveNextQuestion = (state: SurveyState, response: SurveyNextReply): SurveyState => ({
  ...state,
  phase: 'answering',
  completed: response.completed ?? false,
  progress: Number(response.progress) || state.progress,
  shownQuestions: response.nextQuestion
    ? [...state.shownQuestions, addEmptyAnswer(response.nextQuestion)]
    : state.shownQuestions,
});

export const hasPrev = ({ shownQuestions }: SurveyState) => shownQuestions.length > 1;

/** Going back removes the current question: after a changed answer, the server may continue with a different one. */
export const goToPreviousQuestion = (state: SurveyState): SurveyState =>
  hasPrev(state) && state.phase === 'answering'
    ? { ...state, shownQuestions: state.shownQuestions.slice(0, -1) }
    : state;
