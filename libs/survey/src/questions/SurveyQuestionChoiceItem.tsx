/*
 * Draws one choice as a pill that acts as a radio button or a checkbox. It doesn't toggle itself:
 * `isSelected` sets both the colours and `aria-checked`, and a press only calls `onPress`.
 */
import type { SurveyChoice } from '@mirvela/data/src/survey/types';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';

type Props = {
  data: SurveyChoice;
  role: 'radio' | 'checkbox';
  isSelected: boolean;
  onPress: () => void;
};

export function SurveyQuestionChoiceItem({ data: choice, role, isSelected, onPress }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <Press
      fadeOnPress
      role={role}
      aria-checked={isSelected}
      style={[styles.pill, isSelected && styles.selectedPill]}
      onPress={onPress}
    >
      <Text style={[styles.text, isSelected && styles.selectedText]}>{choice.text ?? ''}</Text>
    </Press>
  );
}

/**
 * One line of text needs 24 + 2 × 10 + 2 × 1 = 46, so `minHeight` raises it to 48, and the radius
 * of 24 makes the ends half circles. Two lines grow the pill to 70. Selecting changes only
 * colours, so the layout doesn't move.
 */
const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY }) =>
  StyleSheet.create({
    pill: {
      minHeight: 48,
      justifyContent: 'center',
      paddingHorizontal: 20,
      paddingVertical: 10,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    selectedPill: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    text: { fontSize: 14, lineHeight: 24 },
    selectedText: { color: PRIMARY.REGULAR },
  }),
);
