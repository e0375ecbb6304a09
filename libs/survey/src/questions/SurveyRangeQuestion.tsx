/*
 * Renders a score question as two controls for one score, stars and a slider, with the score's
 * description below them. The shown score is the dragged value while there is one, and the stored
 * answer otherwise. A change from the stars goes straight to the parent, while the slider first
 * reports its steps to local state and hands over the final value at the end.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { QuestionRangeSlider } from './QuestionRangeSlider';
import type { QuestionProps } from './questionProps';
import { SurveyQuestionRangeStars } from './SurveyQuestionRangeStars';

const SCORE_TEXT_KEYS = ['0', '1', '2', '3', '4', '5'] as const;

export function SurveyRangeQuestion({ question, value: answer, onChange, label }: QuestionProps) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW.RATES_VALUE' });
  const { t: translateAccessibilityText } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  // While the user drags, keep the score in this component. Otherwise, each step would re-render the whole survey.
  const [draggedScore, setDraggedScore] = useState<number>();
  // `??` keeps a dragged 0, so the controls can show 0 even if the stored answer is 4. Without any
  // answer the score is also 0.
  const score = draggedScore ?? Number(answer.numericAnswer ?? 0);
  const max = Number(question.maxValue ?? 5);
  // A score outside the list, such as 7 when `maxValue` is 10, gives `undefined` and therefore an
  // empty description.
  const scoreTextKey = SCORE_TEXT_KEYS[score];
  const scoreText = scoreTextKey ? t(scoreTextKey) : '';
  // For score 0, the spoken text is the description alone. `filter(Boolean)` avoids a dangling
  // separator when a score has no description.
  const accessibilityText = score
    ? [translateAccessibilityText('RATING', { rating: score, max }), scoreText].filter(Boolean).join('، ')
    : scoreText;

  return (
    <>
      <SurveyQuestionRangeStars
        max={max}
        value={score}
        onChange={(numericAnswer) => onChange({ numericAnswer })}
      />
      <QuestionRangeSlider
        max={max}
        value={score}
        label={label}
        accessibilityValueText={accessibilityText}
        onDrag={setDraggedScore}
        onChange={(numericAnswer) => {
          // A leftover dragged score would hide later answers, for example one given with the
          // stars.
          setDraggedScore(undefined);
          onChange({ numericAnswer });
        }}
      />
      <Text aria-hidden style={[styles.scoreText, { color: score ? tokens.TEXT.DARK : tokens.TEXT.REGULAR }]}>
        {scoreText}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  // Without `minHeight`, the text would collapse for scores without a description, and the layout would jump.
  scoreText: {
    minHeight: 24,
    marginTop: 24,
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 14,
    lineHeight: 24,
    textAlign: 'center',
  },
});
