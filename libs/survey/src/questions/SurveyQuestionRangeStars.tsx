import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { max: number; value: number; onChange: (value: number) => void };

/** A row of stars that set the score. Hidden from the keyboard and screen readers, which use the slider below it. */
export function SurveyQuestionRangeStars({ max, value, onChange }: Props) {
  const { tokens } = useTheme();
  const { WARNING } = tokens.SEMANTIC;
  const stars = Array.from({ length: max }, (_, index) => index + 1);
  return (
    <View aria-hidden style={[styles.row, { maxWidth: max * (STAR_SIZE + STAR_GAP) - STAR_GAP }]}>
      {stars.map((star) => (
        <Press
          key={star}
          focusable={false}
          tabIndex={-1}
          // Pressing the last filled star again lowers the score by one.
          onPress={() => onChange(star === value ? star - 1 : star)}
        >
          <Icon
            name="FilledStar"
            size={STAR_SIZE}
            color={star <= value ? WARNING.REGULAR : tokens.DEACTIVE.LIGHT}
          />
        </Press>
      ))}
    </View>
  );
}

const STAR_SIZE = 24;
const STAR_GAP = 34;

const styles = StyleSheet.create({
  // `space-between` reduces the gaps if ten stars don't fit on a narrow phone.
  row: {
    flexDirection: 'row-reverse',
    justifyContent: 'space-between',
    alignSelf: 'center',
    width: '100%',
    marginTop: 48,
  },
});
