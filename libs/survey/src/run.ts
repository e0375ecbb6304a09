import type {
  SurveyAnswer,
  SurveyNextReply,
  SurveyQuestion,
  SurveyStartReply,
} from '@mirvela/data/src/survey/types';

/** What was asked so far, with what she answers. The last one is on the screen. */
type Step = { question: SurveyQuestion; answer: SurveyAnswer };

export type Run = {
  /** Presses count only while nothing is on its way. */
  phase: 'idle' | 'starting' | 'answering' | 'sending';
  steps: Step[];
  responseId?: number | string;
  completed: boolean;
  /** In percent. */
  progress: number;
};

export const NO_RUN: Run = { phase: 'idle', steps: [], completed: false, progress: 0 };

const stepOf = (question: SurveyQuestion): Step => ({
  question,
  answer: question.questionType === 'multi' ? { multiChoices: [] } : {},
});

export const begin = ({ progress }: Run): Run => ({ ...NO_RUN, phase: 'starting', progress });

export const started = (run: Run, reply: SurveyStartReply): Run => ({
  ...run,
  phase: 'answering',
  completed: reply.completed ?? false,
  steps: reply.nextQuestion ? [stepOf(reply.nextQuestion)] : [],
  responseId: reply.responseId ?? undefined,
});

export function answer(run: Run, given: SurveyAnswer): Run {
  const last = run.steps.at(-1);
  if (!last || run.phase !== 'answering') return run;
  return { ...run, steps: [...run.steps.slice(0, -1), { ...last, answer: given }] };
}

export const answered = (run: Run, reply: SurveyNextReply): Run => ({
  ...run,
  phase: 'answering',
  completed: reply.completed ?? false,
  progress: Number(reply.progress) || run.progress,
  steps: reply.nextQuestion ? [...run.steps, stepOf(reply.nextQuestion)] : run.steps,
});

export const hasPrev = ({ steps }: Run) => steps.length > 1;

/** The questions after the one she returns to are gone: its answer may lead elsewhere. */
export const back = (run: Run): Run =>
  hasPrev(run) && run.phase === 'answering' ? { ...run, steps: run.steps.slice(0, -1) } : run;
