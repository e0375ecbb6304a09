import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  isVisible?: boolean;
  /** Omit this if the cycle is late, because its last day is unknown. */
  lastDay?: number;
};

/**
 * Shows the numbers of the first and the last day above the gap in the ring. The space stays reserved when the numbers
 * are hidden, so that the ring doesn't move.
 */
export function DayRangeLabels({ isVisible = false, lastDay }: Props) {
  const { tokens } = useTheme();
  const { PERIOD, PMS } = tokens.CYCLE;
  return (
    <View aria-hidden style={styles.labels}>
      <Text style={[styles.label, { color: PMS.REGULAR }]}>{isVisible && lastDay}</Text>
      <Text style={[styles.label, { color: PERIOD.REGULAR }]}>{isVisible && 1}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  labels: { flexDirection: 'row', justifyContent: 'space-between', width: '16%', height: 22 },
  label: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
});
