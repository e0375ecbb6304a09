import { useNextQuestionSurvey, useStartSurvey } from '@mirvela/data/src/survey/survey';
import type { SurveyAnswer, SurveyQuestion, SurveySubject } from '@mirvela/data/src/survey/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';
import {
  beginSurvey,
  goToPreviousQuestion,
  hasPrev,
  INITIAL_SURVEY_STATE,
  receiveFirstQuestion,
  receiveNextQuestion,
  setCurrentAnswer,
} from './surveyState';

type Options = {
  surveySlug: string;
  /** Identifies the visit or the product that the user rates. */
  integrationMeta?: SurveySubject;
  onStartError?: () => void;
  /** Called once when the survey is complete, also if the user closed it before the server responded. */
  onComplete?: () => void;
};

/** Manages a user's progress through a survey. After each answer, the server decides which question comes next. */
export function useSurvey({ surveySlug, integrationMeta: ratedItem, onStartError, onComplete }: Options) {
  const [state, setState] = useState(INITIAL_SURVEY_STATE);
  const questionWithAnswer = state.shownQuestions.at(-1);
  const surveyEventParameters = { surveySlug, integrationMeta: ratedItem };

  function handleCompletion() {
    onComplete?.();
    Analytics.logEvent(AnalyticsEvents.SurveyComplete, surveyEventParameters);
  }

  const { mutate: requestFirstQuestion } = useStartSurvey(
    (response) => {
      setState((previous) => receiveFirstQuestion(previous, response));
      Analytics.logEvent(AnalyticsEvents.SurveyStart, surveyEventParameters);
      if (response.completed) handleCompletion();
    },
    () => {
      setState(INITIAL_SURVEY_STATE);
      onStartError?.();
    },
  );

  const { mutateAsync: postAnswer } = useNextQuestionSurvey((response) => {
    setState((previous) => receiveNextQuestion(previous, response));
    // Don't send free text to analytics: it may contain personal or medical details.
    const { textAnswer: _, ...answerWithoutText } = questionWithAnswer?.answer ?? {};
    Analytics.logEvent(AnalyticsEvents.SurveyQuestionAnswer, {
      ...surveyEventParameters,
      question: questionWithAnswer?.question,
      answer: answerWithoutText,
    });
    if (response.completed) handleCompletion();
  }, ratedItem);

  return {
    startSurvey() {
      setState(beginSurvey);
      requestFirstQuestion({ slug: surveySlug, integrationMeta: ratedItem });
    },
    isStartSurveyLoading: state.phase === 'starting',
    isNextQuestionLoading: state.phase === 'sending',
    completed: state.completed,
    async sendAnswer() {
      const { phase, responseId } = state;
      if (phase !== 'answering' || responseId === undefined || !questionWithAnswer) return;
      setState((previous) => ({ ...previous, phase: 'sending' }));
      try {
        await postAnswer({
          responseId,
          answer: { ...questionWithAnswer.answer, question: Number(questionWithAnswer.question.id) },
        });
      } catch {
        // The request has already shown an error message. Let the user try again.
        setState((previous) => ({ ...previous, phase: 'answering' }));
      }
    },
    handleChangeCurrentAnswer: (answer: SurveyAnswer) =>
      setState((previous) => setCurrentAnswer(previous, answer)),
    hasPrev: hasPrev(state),
    currentQuestion: questionWithAnswer?.question ?? ({} as Partial<SurveyQuestion>),
    currentAnswer: questionWithAnswer?.answer ?? {},
    goBack: () => setState(goToPreviousQuestion),
    progress: state.progress,
  };
}
