import { showToast, useKeyboardHeight } from '@mirvela/core';
import type { IntegrationMeta, SurveyQuestion } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useContext, useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { SurveyCompletedContainer } from './SurveyCompletedContainer';
import { SurveyModalFooter } from './SurveyModalFooter';
import { SurveyModalProgressBar } from './SurveyModalProgressBar';
import { SurveyModalQuestionContainer } from './SurveyModalQuestionContainer';
import { useSurvey } from './useSurvey';
import { getAnswerErrorKey } from './validators';
import { Waiting } from './Waiting';

type Props = {
  surveySlug: string;
  integrationMeta?: IntegrationMeta;
  onClose: () => void;
  onComplete?: () => void;
  /** Stands above each question. */
  children?: ReactNode;
};

/** Less than this is a phone that is held sideways. */
const LOW = 480;

/** One run, from its start to the thanks. Leaving drops it. */
export default function SurveyModalBody({
  surveySlug,
  integrationMeta,
  onClose,
  onComplete,
  children,
}: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const keyboard = useKeyboardHeight();
  const isLow = useWindowDimensions().height < LOW;
  const edge = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const isOpen = useRef(false);
  const survey = useSurvey({
    surveySlug,
    integrationMeta,
    onComplete,
    // Once she has left, she may have opened it anew: that run isn't this one's to close.
    onStartError: () => isOpen.current && onClose(),
  });
  const { currentQuestion, currentAnswer, completed } = survey;
  const question = currentQuestion.questionType ? (currentQuestion as SurveyQuestion) : undefined;

  const isStarted = useRef(false);
  const start = useEffectEvent(survey.startSurvey);
  useEffect(() => {
    // Development mounts everything twice.
    if (!isStarted.current) start();
    isStarted.current = true;
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  function next() {
    if (!question) return onClose();
    const complaint = getAnswerErrorKey(question, currentAnswer);
    if (complaint) showToast({ text: t(complaint, { value: question.minSelections }) });
    else survey.sendAnswer();
  }

  if (survey.isStartSurveyLoading) return <Waiting />;
  const { BACKGROUND } = tokens;
  // The modal keeps clear of the system's own bar.
  const room = { paddingBottom: Math.max(0, keyboard - edge) };
  const ground = { backgroundColor: completed ? BACKGROUND.WHITE : BACKGROUND.LIGHTER };
  return (
    <View style={[styles.body, room, ground]}>
      <SurveyModalProgressBar percent={survey.progress} />
      {completed ? (
        <SurveyCompletedContainer surveySlug={surveySlug} onClose={onClose} />
      ) : (
        <>
          {/* Beside a keyboard or in a low window there is room for the question alone. */}
          <View style={(keyboard > 0 || isLow) && styles.hidden}>{children}</View>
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
            onNextPress={next}
            onPrevPress={survey.goBack}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 }, hidden: { display: 'none' } });
