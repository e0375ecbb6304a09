/*
 * Asks the onboarding questions one at a time and saves the collected answers at the end. Confirm,
 * skip and back don't change the step directly. They set a transition, the question fades out, and
 * a timer then removes the answer if needed and changes the step. The first question appears the
 * same way, from step -1, once the questions are loaded. On the last step, confirm and skip save
 * instead of starting a transition, and while saving runs, the buttons for answering and moving do
 * nothing.
 */
import { getMonthOfDate, type Month } from '@mirvela/calendar/src/months';
import { useReducedMotion } from '@mirvela/core';
import { InputType } from '@mirvela/data/src/account/enums';
import { useOnboardingQuestions } from '@mirvela/data/src/account/onboarding';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES, parseBooleanParam, useParams } from '@mirvela/navigation';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { ProgressBar } from '@mirvela/ui/src/values/ProgressBar';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import {
  type Answers,
  FIRST_PERIOD_DAY_QUESTION_KEY,
  getPeriodDays,
  isAnswered,
  removeAnswer,
} from './answers';
import { DayQuestion } from './DayQuestion';
import { NumberQuestion } from './NumberQuestion';
import { Question } from './Question';
import { useBackToPreviousStep } from './useBackToPreviousStep';
import { useSaveAnswers } from './useSaveAnswers';

const { Q1Answer, Q2Answer, Q3Answer, Q4Answer, Q1Skip, Q2Skip, Q3Skip, Q4Skip } = AnalyticsEvents;
/**
 * Analytics events by step. Confirming the third step logs two events. The server may return more than four questions,
 * but only the first four have events.
 */
const ANSWER_EVENTS = [[Q1Answer], [Q2Answer], [AnalyticsEvents.Q3AnswerU, Q3Answer], [Q4Answer]];
const SKIP_EVENTS = [[Q1Skip], [Q2Skip], [Q3Skip], [Q4Skip]];
/**
 * The default covers steps without an entry in the event lists, such as a fifth question or step
 * -1.
 */
const logEvents = (events: (typeof ANSWER_EVENTS)[number] = []) => {
  for (const event of events) Analytics.logEvent(event);
};

const FADE_MS = 300;

type StepTransition = {
  targetStep: number;
  /** Whether to delete the answer to the current question. True after "skip" and "back". */
  removesAnswer: boolean;
};

/**
 * Month that the calendar shows first: the month of `day`, or the current one if `day` is missing or invalid. `Date` is
 * the function of our date library, not JavaScript's class.
 */
const getInitialMonth = (day = '') => {
  // An empty string becomes `undefined`, which gives today's date. A text that can't be parsed
  // gives an invalid date, and the next line replaces it with today.
  const date = Date(day || undefined);
  return getMonthOfDate(date.isValid() ? date : Date(), false);
};

export function Onboarding() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ONBOARDING' });
  // `useSignIn` passes true here. The header then has no close button, so the user has to answer
  // or skip the questions.
  const { isFirst: isFirstVisit } = useParams('Onboarding');
  const questionsQuery = useOnboardingQuestions();
  // At -1 no question is selected, so the page can wait for the data. The initial transition below
  // leads to step 0.
  const [step, setStep] = useState(-1);
  const [answers, setAnswers] = useState<Answers>({});
  const { save, isSaving } = useSaveAnswers(answers);
  // Kept apart from `answers`, because going back deletes the answer but should not lose the day.
  // It is suggested again when the user returns to the question.
  const [firstPeriodDay, setFirstPeriodDay] = useState<string>();
  // Stays undefined until the user changes the month. Until then, the calendar follows the default
  // answer.
  const [month, setMonth] = useState<Month>();

  const question = questionsQuery.data[step];
  // The user's own day comes first, then the server's answer, then its suggestion. An empty string
  // means that there is no default, and `DayQuestion` then saves nothing on opening.
  const defaultAnswer = String(firstPeriodDay ?? question?.answer ?? question?.initialValue ?? '');
  // With four questions, step 3 is the last. With none, step -1 also counts as the last (-1 >=
  // -1), so "skip" goes straight to saving an empty list.
  const isLastStep = step >= questionsQuery.data.length - 1;

  /** Set while the current question fades out. Pressing another button during that time starts a new transition. */
  const [transition, setTransition] = useState<StepTransition | undefined>({
    targetStep: 0,
    removesAnswer: false,
  });
  // The timer and the style transition share this value, so the question is replaced just when it
  // has faded out. With reduced motion, this happens without a fade.
  const fadeDurationMs = useReducedMotion() ? 0 : FADE_MS;
  // An effect event sees the latest state when the timer fires. With the state from the start of
  // the fade, an answer given during the fade would be lost when another one is removed.
  const finishTransition = useEffectEvent(({ targetStep, removesAnswer }: StepTransition) => {
    if (question && removesAnswer) setAnswers(removeAnswer(answers, question.id));
    // If the user skips the question about the first day, the calendar must not mark the suggested day either.
    if (question?.modelKey === FIRST_PERIOD_DAY_QUESTION_KEY && removesAnswer && targetStep > step)
      setFirstPeriodDay(undefined);
    // Both updates are rendered together, so the next question is already in place when the
    // opacity returns to 1.
    setStep(targetStep);
    setTransition(undefined);
  });
  // Don't use `isSuccess` here: it becomes false if a refetch fails, although the questions are still available.
  const areQuestionsLoaded = questionsQuery.data.length > 0;
  // Waits until there are questions. A new transition object reruns the effect, and the cleanup
  // cancels the old timer, so the last pressed button decides the target.
  useEffect(() => {
    if (!transition || !areQuestionsLoaded) return;
    const fadeTimer = setTimeout(() => finishTransition(transition), fadeDurationMs);
    return () => clearTimeout(fadeTimer);
  }, [transition, areQuestionsLoaded, fadeDurationMs]);

  // Also called by `DayQuestion` when it opens with a default day, so the user can confirm without
  // pressing anything. Answers are keyed by question ID, so a new value replaces the old one.
  function saveAnswer(value: number | string) {
    if (!question) return;
    const { id, modelKey } = question;
    setAnswers({ ...answers, [id]: { answer: value, modelKey } });
    if (modelKey === FIRST_PERIOD_DAY_QUESTION_KEY) setFirstPeriodDay(String(value));
  }

  function confirm() {
    if (isSaving) return;
    logEvents(ANSWER_EVENTS[step]);
    if (isLastStep) save(Object.values(answers));
    else setTransition({ targetStep: step + 1, removesAnswer: false });
  }
  function skip() {
    if (isSaving) return;
    logEvents(SKIP_EVENTS[step]);
    // The reduced answers are passed directly, because a state update would not be visible in
    // `answers` during this call.
    if (isLastStep) save(Object.values(question ? removeAnswer(answers, question.id) : answers));
    else setTransition({ targetStep: step + 1, removesAnswer: true });
  }
  // Deletes the answer to the question that the user leaves, not the one at the target. Going from
  // step 2 to step 1 drops the answer of step 2 and keeps that of step 1.
  function goBackToStep(targetStep: number) {
    if (!isSaving) setTransition({ targetStep, removesAnswer: true });
  }
  useBackToPreviousStep(step, goBackToStep);

  // The progress includes the current question: step 1 of 4 gives 50 percent. Before the first
  // question it is 0, and `Math.max` prevents a division by zero while there are no questions.
  const header = (
    <>
      <Header
        hasBanner={false}
        shadow={false}
        title={<View style={styles.spacer} />}
        hasBack={step > 0}
        preventDefaultBack
        onBack={() => goBackToStep(step - 1)}
        leftActions={[
          <Button
            key="skip"
            type="text"
            label={t('SKIP')}
            // Without questions, skipping ends the onboarding. After an error, this lets the user continue.
            disabled={questionsQuery.isLoading}
            onPress={skip}
          />,
        ]}
        onClose={parseBooleanParam(isFirstVisit) ? undefined : () => goBackOrOpen(PAGES.MAIN_TAB.COMPONENT)}
      />
      <View style={styles.progress}>
        <ProgressBar percent={(100 * (step + 1)) / Math.max(1, questionsQuery.data.length)} />
      </View>
    </>
  );

  // The `key` on `Question` remounts the input for each question. Without it, two number questions
  // in a row would share the wheel's start value, which is set only on mount.
  return (
    <Page
      {...getPageState(questionsQuery)}
      isScrollable
      hasHorizontalPadding={false}
      style={styles.form}
      hasFooterShadow={false}
      footer={
        <Button
          fullWidth
          label={t('CONFIRM')}
          loading={isSaving}
          disabled={!isAnswered(answers, question)}
          onPress={confirm}
        />
      }
      header={header}
    >
      <Animated.View
        style={[
          styles.content,
          { opacity: transition ? 0 : 1 },
          { transitionProperty: 'opacity', transitionDuration: fadeDurationMs },
        ]}
      >
        {question && (
          <Question key={question.id} question={question}>
            {question.inputType === InputType.Picker && (
              <NumberQuestion
                question={question}
                answer={answers[question.id]?.answer}
                onAnswer={saveAnswer}
              />
            )}
            {question.inputType === InputType.DateCalendar && (
              <DayQuestion
                defaultAnswer={defaultAnswer}
                markedDays={firstPeriodDay ? getPeriodDays(firstPeriodDay, answers) : []}
                visibleMonth={month ?? getInitialMonth(defaultAnswer)}
                onMonthChange={setMonth}
                onAnswer={saveAnswer}
              />
            )}
          </Question>
        )}
      </Animated.View>
    </Page>
  );
}

const styles = StyleSheet.create({
  spacer: { flex: 1 },
  progress: { paddingHorizontal: 20 },
  form: { paddingVertical: PAGE.PADDING.VERTICAL },
  content: { flexGrow: 1 },
});
