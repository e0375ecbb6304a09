import { type Month, monthOf } from '@mirvela/calendar/src/months';
import { useReducedMotion } from '@mirvela/core';
import { InputType } from '@mirvela/data/src/account/enums';
import { useOnboardingQuestions } from '@mirvela/data/src/account/onboarding';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES, toBoolean, useParams } from '@mirvela/navigation';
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
import { type Answers, FIRST_DAY_KEY, getPeriodDays, isAnswered, removeAnswer } from './answers';
import { DayQuestion } from './DayQuestion';
import { NumberQuestion } from './NumberQuestion';
import { Question } from './Question';
import { useBackToPreviousStep } from './useBackToPreviousStep';
import { useSaveAnswers } from './useSaveAnswers';

const { Q1Answer, Q2Answer, Q3Answer, Q4Answer, Q1Skip, Q2Skip, Q3Skip, Q4Skip } = AnalyticsEvents;
/** By step. Further questions are not counted. */
const ANSWERED = [[Q1Answer], [Q2Answer], [AnalyticsEvents.Q3AnswerU, Q3Answer], [Q4Answer]];
const SKIPPED = [[Q1Skip], [Q2Skip], [Q3Skip], [Q4Skip]];
const log = (events: (typeof ANSWERED)[number] = []) => {
  for (const event of events) Analytics.logEvent(event);
};

const FADE = 300;

/** The month in which a day lies, today's without one. */
const monthWith = (day = '') => {
  const date = Date(day || undefined);
  return monthOf(date.isValid() ? date : Date(), false);
};

/** Asks a new user about her cycle, one question at a time. */
export function Onboarding() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ONBOARDING' });
  const { isFirst } = useParams('Onboarding');
  const questions = useOnboardingQuestions();
  const [step, setStep] = useState(-1);
  const [answers, setAnswers] = useState<Answers>({});
  const { save, isSaving } = useSaveAnswers(answers);
  const [firstDay, setFirstDay] = useState<string>();
  const [month, setMonth] = useState<Month>();

  const question = questions.data[step];
  const proposed = String(firstDay ?? question?.answer ?? question?.initialValue ?? '');
  const isLast = step >= questions.data.length - 1;

  /** On the way to another question. The old one fades out first; another press replaces the way. */
  const [way, setWay] = useState<{ to: number; drops: boolean } | undefined>({ to: 0, drops: false });
  const duration = useReducedMotion() ? 0 : FADE;
  const arrive = useEffectEvent(({ to, drops }: { to: number; drops: boolean }) => {
    if (question && drops) setAnswers(removeAnswer(answers, question.id));
    // A day that she would not name is not marked for her either.
    if (question?.modelKey === FIRST_DAY_KEY && drops && to > step) setFirstDay(undefined);
    setStep(to);
    setWay(undefined);
  });
  // Once they are there, a refresh that fails takes nothing away.
  const isLoaded = questions.data.length > 0;
  useEffect(() => {
    if (!way || !isLoaded) return;
    const fading = setTimeout(() => arrive(way), duration);
    return () => clearTimeout(fading);
  }, [way, isLoaded, duration]);

  function answer(value: number | string) {
    if (!question) return;
    const { id, modelKey } = question;
    setAnswers({ ...answers, [id]: { answer: value, modelKey } });
    if (modelKey === FIRST_DAY_KEY) setFirstDay(String(value));
  }

  function confirm() {
    if (isSaving) return;
    log(ANSWERED[step]);
    if (isLast) save(Object.values(answers));
    else setWay({ to: step + 1, drops: false });
  }
  function skip() {
    if (isSaving) return;
    log(SKIPPED[step]);
    if (isLast) save(Object.values(question ? removeAnswer(answers, question.id) : answers));
    else setWay({ to: step + 1, drops: true });
  }
  function back(to: number) {
    if (!isSaving) setWay({ to, drops: true });
  }
  useBackToPreviousStep(step, back);

  const header = (
    <>
      <Header
        hasBanner={false}
        shadow={false}
        title={<View style={styles.space} />}
        hasBack={step > 0}
        preventDefaultBack
        onBack={() => back(step - 1)}
        leftActions={[<Button key="skip" type="text" label={t('SKIP')} onPress={skip} />]}
        onClose={toBoolean(isFirst) ? undefined : () => goBackOrOpen(PAGES.MAIN_TAB.COMPONENT)}
      />
      <View style={styles.progress}>
        <ProgressBar percent={(100 * (step + 1)) / Math.max(1, questions.data.length)} />
      </View>
    </>
  );

  return (
    <Page
      {...getPageState(questions)}
      isScrollable
      hasHorizontalPadding={false}
      style={styles.form}
      footerShadow={false}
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
          { opacity: way ? 0 : 1 },
          { transitionProperty: 'opacity', transitionDuration: duration },
        ]}
      >
        {question && (
          <Question key={question.id} question={question}>
            {question.inputType === InputType.Picker && (
              <NumberQuestion question={question} answer={answers[question.id]?.answer} onAnswer={answer} />
            )}
            {question.inputType === InputType.DateCalendar && (
              <DayQuestion
                defaultAnswer={proposed}
                markedDays={firstDay ? getPeriodDays(firstDay, answers) : []}
                month={month ?? monthWith(proposed)}
                onMonthChange={setMonth}
                onAnswer={answer}
              />
            )}
          </Question>
        )}
      </Animated.View>
    </Page>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1 },
  progress: { paddingHorizontal: 20 },
  form: { paddingVertical: PAGE.PADDING.VERTICAL },
  content: { flexGrow: 1 },
});
