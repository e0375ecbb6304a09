import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { max: number; value: number; onChange: (value: number) => void };

/** Stars for fingers and mice, the first at the right. Keys and screen readers have the slider beneath. */
export function SurveyQuestionRangeStars({ max, value, onChange }: Props) {
  const { tokens } = useTheme();
  const { WARNING } = tokens.SEMANTIC;
  const stars = Array.from({ length: max }, (_, place) => place + 1);
  return (
    <View aria-hidden style={[styles.row, { maxWidth: max * (SIZE + GAP) - GAP }]}>
      {stars.map((star) => (
        <Press
          key={star}
          focusable={false}
          tabIndex={-1}
          // The highest one that is lit goes out.
          onPress={() => onChange(star === value ? star - 1 : star)}
        >
          <Icon
            name="FilledStar"
            size={SIZE}
            color={star <= value ? WARNING.REGULAR : tokens.DEACTIVE.LIGHT}
          />
        </Press>
      ))}
    </View>
  );
}

const SIZE = 24;
const GAP = 34;

const styles = StyleSheet.create({
  // Ten of them move closer together on a phone.
  row: {
    flexDirection: 'row-reverse',
    justifyContent: 'space-between',
    alignSelf: 'center',
    width: '100%',
    marginTop: 48,
  },
});
