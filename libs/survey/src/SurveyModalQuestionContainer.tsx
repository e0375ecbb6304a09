/*
 * Picks the component for a question's type and renders it below the question's title in a
 * scrollable card. The answer isn't stored here: it comes in as `answerValue`, and the question
 * component reports changes through `onAnswerChange`. The parent must pass the changed answer
 * back. It must also give each question its own `key`, because the header takes the focus only
 * when it mounts.
 */
import type { SurveyAnswer, SurveyQuestion } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ComponentType } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import type { QuestionProps } from './questions/questionProps';
import { SurveyMultiQuestion } from './questions/SurveyMultiQuestion';
import { SurveyRangeQuestion } from './questions/SurveyRangeQuestion';
import { SurveySingleQuestion } from './questions/SurveySingleQuestion';
import { SurveyLongTextQuestion, SurveyShortTextQuestion } from './questions/SurveyTextQuestion';
import { SurveyQuestionsHeader } from './SurveyQuestionsHeader';

/**
 * The keys are values of `questionType`. `Partial` makes a lookup possibly undefined, so
 * TypeScript demands the check before rendering. A component added here must accept
 * `QuestionProps`.
 */
const QUESTION_COMPONENTS: Partial<Record<string, ComponentType<QuestionProps>>> = {
  single: SurveySingleQuestion,
  multi: SurveyMultiQuestion,
  short_text: SurveyShortTextQuestion,
  long_text: SurveyLongTextQuestion,
  range: SurveyRangeQuestion,
};

type Props = {
  question: SurveyQuestion;
  answerValue: SurveyAnswer;
  onAnswerChange: (answer: SurveyAnswer) => void;
};

/** Shows one question on a card. The card stays empty if this app version doesn't support the question's type. */
export function SurveyModalQuestionContainer({ question, answerValue, onAnswerChange }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW' });
  const Question = QUESTION_COMPONENTS[question.questionType];
  // With `handled`, a tap on a choice works at once while the keyboard is open, instead of only
  // closing the keyboard. The `label` uses `||` rather than `??`, so that an empty text also falls
  // back to the subtitle and then to the modal's title.
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={[styles.card, { backgroundColor: tokens.BACKGROUND.WHITE }]}
      contentContainerStyle={styles.content}
    >
      {Question && (
        <>
          <SurveyQuestionsHeader title={question.text} subTitle={question.subtitle} />
          <Question
            question={question}
            value={answerValue}
            label={question.text || question.subtitle || t('MODAL_TITLE')}
            onChange={onAnswerChange}
          />
        </>
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, borderTopLeftRadius: 20, borderTopRightRadius: 20 },
  content: { flexGrow: 1, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 24 },
});
