import type {
  SurveyAnswer,
  SurveyNextReply,
  SurveyQuestion,
  SurveyStartReply,
} from '@mirvela/data/src/survey/types';

/** What was asked so far, with what she answers. The last one is on the screen. */
type Step = { question: SurveyQuestion; answer: SurveyAnswer };

export type SurveyState = {
  /** Presses count only while nothing is on its way. */
  phase: 'idle' | 'starting' | 'answering' | 'sending';
  steps: Step[];
  responseId?: number | string;
  completed: boolean;
  /** In percent. */
  progress: number;
};

export const IDLE_SURVEY: SurveyState = { phase: 'idle', steps: [], completed: false, progress: 0 };

const stepOf = (question: SurveyQuestion): Step => ({
  question,
  answer: question.questionType === 'multi' ? { multiChoices: [] } : {},
});

export const beginSurvey = ({ progress }: SurveyState): SurveyState => ({
  ...IDLE_SURVEY,
  phase: 'starting',
  progress,
});

export const receiveFirstQuestion = (run: SurveyState, reply: SurveyStartReply): SurveyState => ({
  ...run,
  phase: 'answering',
  completed: reply.completed ?? false,
  steps: reply.nextQuestion ? [stepOf(reply.nextQuestion)] : [],
  responseId: reply.responseId ?? undefined,
});

export function setCurrentAnswer(run: SurveyState, given: SurveyAnswer): SurveyState {
  const last = run.steps.at(-1);
  if (!last || run.phase !== 'answering') return run;
  return { ...run, steps: [...run.steps.slice(0, -1), { ...last, answer: given }] };
}

export const receiveNextQuestion = (run: SurveyState, reply: SurveyNextReply): SurveyState => ({
  ...run,
  phase: 'answering',
  completed: reply.completed ?? false,
  progress: Number(reply.progress) || run.progress,
  steps: reply.nextQuestion ? [...run.steps, stepOf(reply.nextQuestion)] : run.steps,
});

export const hasPrev = ({ steps }: SurveyState) => steps.length > 1;

/** The questions after the one she returns to are gone: its answer may lead elsewhere. */
export const goToPreviousQuestion = (run: SurveyState): SurveyState =>
  hasPrev(run) && run.phase === 'answering' ? { ...run, steps: run.steps.slice(0, -1) } : run;
