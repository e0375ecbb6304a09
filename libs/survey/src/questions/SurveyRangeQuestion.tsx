import { Namespace, useLanguage } from '@mirvela/i18n';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { QuestionRangeSlider } from './QuestionRangeSlider';
import type { QuestionProps } from './questionProps';
import { SurveyQuestionRangeStars } from './SurveyQuestionRangeStars';

const WORDS = ['0', '1', '2', '3', '4', '5'] as const;

/** A score in stars, which can also be slid to. */
export function SurveyRangeQuestion({ question, value, onChange, name }: QuestionProps) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.RATE_REVIEW.RATES_VALUE' });
  const { t: say } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  // A score on its way concerns nobody else: only what shows it re-renders.
  const [slid, slide] = useState<number>();
  const score = slid ?? Number(value.numericAnswer ?? 0);
  const max = Number(question.maxValue ?? 5);
  const word = WORDS[score];
  const words = word ? t(word) : '';
  const spoken = score ? [say('RATING', { rating: score, max }), words].filter(Boolean).join('، ') : words;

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
        name={name}
        valueText={spoken}
        onSlide={slide}
        onChange={(numericAnswer) => {
          slide(undefined);
          onChange({ numericAnswer });
        }}
      />
      <Text aria-hidden style={[styles.words, { color: score ? tokens.TEXT.DARK : tokens.TEXT.REGULAR }]}>
        {words}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  // It keeps its place while there are no words for a score.
  words: {
    minHeight: 24,
    marginTop: 24,
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 14,
    lineHeight: 24,
    textAlign: 'center',
  },
});
