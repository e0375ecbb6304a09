import { useNextQuestionSurvey, useStartSurvey } from '@mirvela/data/src/survey/survey';
import type { IntegrationMeta, SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import {
  beginSurvey,
  goToPreviousQuestion,
  hasPrev,
  IDLE_SURVEY,
  receiveFirstQuestion,
  receiveNextQuestion,
  setCurrentAnswer,
} from './surveyState';

type Options = {
  surveySlug: string;
  /** What the survey is about. */
  integrationMeta?: IntegrationMeta;
  onStartError?: () => void;
  /** Called once, also when she has left before the last answer arrived. */
  onComplete?: () => void;
};

/** One run through a survey. The server decides each next question. */
export function useSurvey({ surveySlug, integrationMeta, onStartError, onComplete }: Options) {
  const [run, setRun] = useState(IDLE_SURVEY);
  const last = run.steps.at(-1);
  const about = { surveySlug, integrationMeta };

  function complete() {
    onComplete?.();
    Analytics.logEvent(AnalyticsEvents.SurveyComplete, about);
  }

  const { mutate: start } = useStartSurvey(
    (reply) => {
      setRun((now) => receiveFirstQuestion(now, reply));
      Analytics.logEvent(AnalyticsEvents.SurveyStart, about);
      if (reply.completed) complete();
    },
    () => {
      setRun(IDLE_SURVEY);
      onStartError?.();
    },
  );

  const { mutateAsync: send } = useNextQuestionSurvey((reply) => {
    setRun((now) => receiveNextQuestion(now, reply));
    // What she writes is between her and the one who asks.
    const { textAnswer: _, ...told } = last?.answer ?? {};
    Analytics.logEvent(AnalyticsEvents.SurveyQuestionAnswer, {
      ...about,
      question: last?.question,
      answer: told,
    });
    if (reply.completed) complete();
  }, integrationMeta);

  return {
    startSurvey() {
      setRun(beginSurvey);
      start({ slug: surveySlug, integrationMeta });
    },
    isStartSurveyLoading: run.phase === 'starting',
    isNextQuestionLoading: run.phase === 'sending',
    completed: run.completed,
    async sendAnswer() {
      const { phase, responseId } = run;
      if (phase !== 'answering' || responseId === undefined || !last) return;
      setRun((now) => ({ ...now, phase: 'sending' }));
      try {
        await send({ responseId, answer: { ...last.answer, question: Number(last.question.id) } });
      } catch {
        // Its message has been shown. She can send it again.
        setRun((now) => ({ ...now, phase: 'answering' }));
      }
    },
    handleChangeCurrentAnswer: (given: SurveyAnswer) => setRun((now) => setCurrentAnswer(now, given)),
    hasPrev: hasPrev(run),
    currentQuestion: last?.question ?? ({} as Partial<SurveyQuestion>),
    currentAnswer: last?.answer ?? {},
    goBack: () => setRun(goToPreviousQuestion),
    progress: run.progress,
  };
}
