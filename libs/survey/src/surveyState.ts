import type {
  SurveyAnswer,
  SurveyNextReply,
  SurveyQuestion,
  SurveyStartReply,
} from '@mirvela/data/src/survey/types';

/** A question with the user's answer. The last step is the question on the screen. */
type QuestionWithAnswer = { question: SurveyQuestion; answer: SurveyAnswer };

export type SurveyState = {
  /** The user can answer or go back only in the phase "answering", not while a request is pending. */
  phase: 'idle' | 'starting' | 'answering' | 'sending';
  steps: QuestionWithAnswer[];
  responseId?: number | string;
  completed: boolean;
  /** From 0 to 100. */
  progress: number;
};

export const IDLE_SURVEY: SurveyState = { phase: 'idle', steps: [], completed: false, progress: 0 };

const addEmptyAnswer = (question: SurveyQuestion): QuestionWithAnswer => ({
  question,
  answer: question.questionType === 'multi' ? { multiChoices: [] } : {},
});

export const beginSurvey = ({ progress }: SurveyState): SurveyState => ({
  ...IDLE_SURVEY,
  phase: 'starting',
  progress,
});

export const receiveFirstQuestion = (state: SurveyState, response: SurveyStartReply): SurveyState => ({
  ...state,
  phase: 'answering',
  completed: response.completed ?? false,
  steps: response.nextQuestion ? [addEmptyAnswer(response.nextQuestion)] : [],
  responseId: response.responseId ?? undefined,
});

export function setCurrentAnswer(state: SurveyState, answer: SurveyAnswer): SurveyState {
  const currentStep = state.steps.at(-1);
  if (!currentStep || state.phase !== 'answering') return state;
  return { ...state, steps: [...state.steps.slice(0, -1), { ...currentStep, answer }] };
}

export const receiveNextQuestion = (state: SurveyState, response: SurveyNextReply): SurveyState => ({
  ...state,
  phase: 'answering',
  completed: response.completed ?? false,
  progress: Number(response.progress) || state.progress,
  steps: response.nextQuestion ? [...state.steps, addEmptyAnswer(response.nextQuestion)] : state.steps,
});

export const hasPrev = ({ steps }: SurveyState) => steps.length > 1;

/** Going back removes the current question: after a changed answer, the server may continue with a different one. */
export const goToPreviousQuestion = (state: SurveyState): SurveyState =>
  hasPrev(state) && state.phase === 'answering' ? { ...state, steps: state.steps.slice(0, -1) } : state;
