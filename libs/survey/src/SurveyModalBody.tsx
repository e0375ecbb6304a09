import { showToast, useKeyboardHeight } from '@mirvela/core';
import type { SurveyQuestion, SurveySubject } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useContext, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { SurveyCompletedContainer } from './SurveyCompletedContainer';
import { SurveyLoading } from './SurveyLoading';
import { SurveyModalFooter } from './SurveyModalFooter';
import { SurveyModalProgressBar } from './SurveyModalProgressBar';
import { SurveyModalQuestionContainer } from './SurveyModalQuestionContainer';
import { useSurvey } from './useSurvey';
import { getAnswerErrorKey } from './validators';

type Props = {
  surveySlug: string;
  /** Identifies the visit or the product that the user rates. */
  integrationMeta?: SurveySubject;
  onClose: () => void;
  onComplete?: () => void;
  /** Rendered above each question. Hidden if the keyboard is open or the window isn't high enough. */
  children?: ReactNode;
};

/** In pixels. Windows with less height are usually phones in landscape orientation, where only the question fits. */
const MIN_HEIGHT_FOR_HEADER = 480;

/** Runs one survey, from the first question to the thank-you page. Unmounting discards the user's progress. */
export default function SurveyModalBody({
  surveySlug,
  integrationMeta: ratedItem,
  onClose,
  onComplete,
  children,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const keyboardHeight = useKeyboardHeight();
  const isLowWindow = useWindowDimensions().height < MIN_HEIGHT_FOR_HEADER;
  const bottomInset = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const isMounted = useRef(false);
  const survey = useSurvey({
    surveySlug,
    integrationMeta: ratedItem,
    onComplete,
    // Ignore the error after unmounting. The user may have opened the survey again, and `onClose` would close that one.
    onStartError: () => isMounted.current && onClose(),
  });
  const { currentQuestion, currentAnswer, completed } = survey;
  const question = currentQuestion.questionType ? (currentQuestion as SurveyQuestion) : undefined;

  const hasStarted = useRef(false);
  const start = useEffectEvent(survey.startSurvey);
  useEffect(() => {
    // In development, React's strict mode runs effects twice. Start the survey only once.
    if (!hasStarted.current) start();
    hasStarted.current = true;
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  function submitAnswer() {
    if (!question) return onClose();
    const errorKey = getAnswerErrorKey(question, currentAnswer);
    if (errorKey) showToast({ text: t(errorKey, { value: question.minSelections }) });
    else survey.sendAnswer();
  }

  if (survey.isStartSurveyLoading) return <SurveyLoading />;
  const { BACKGROUND } = tokens;
  // The modal already has a padding for the safe area at the bottom, so subtract it from the keyboard's height.
  const keyboardPadding = { paddingBottom: Math.max(0, keyboardHeight - bottomInset) };
  const backgroundStyle = { backgroundColor: completed ? BACKGROUND.WHITE : BACKGROUND.LIGHTER };
  return (
    <View style={[styles.body, keyboardPadding, backgroundStyle]}>
      <SurveyModalProgressBar percent={survey.progress} />
      {completed ? (
        <SurveyCompletedContainer surveySlug={surveySlug} onClose={onClose} />
      ) : (
        <>
          <View style={(keyboardHeight > 0 || isLowWindow) && styles.hidden}>{children}</View>
          {question ? (
            <SurveyModalQuestionContainer
              key={question.id}
              question={question}
              answerValue={currentAnswer}
              onAnswerChange={survey.handleChangeCurrentAnswer}
            />
          ) : (
            <View style={styles.body} />
          )}
          <SurveyModalFooter
            hasPrev={survey.hasPrev}
            loading={survey.isNextQuestionLoading}
            onNextPress={submitAnswer}
            onPrevPress={survey.goBack}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 }, hidden: { display: 'none' } });
