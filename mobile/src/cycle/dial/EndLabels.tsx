import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  isVisible?: boolean;
  /** Where a cycle ends that is late, nobody knows. */
  lastDay?: number;
};

/** The numbers of the first day and the last, over the open top of the ring. They keep their room. */
export function EndLabels({ isVisible = false, lastDay }: Props) {
  const { tokens } = useTheme();
  const { PERIOD, PMS } = tokens.CYCLE;
  return (
    <View aria-hidden style={styles.ends}>
      <Text style={[styles.end, { color: PMS.REGULAR }]}>{isVisible && lastDay}</Text>
      <Text style={[styles.end, { color: PERIOD.REGULAR }]}>{isVisible && 1}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ends: { flexDirection: 'row', justifyContent: 'space-between', width: '16%', height: 22 },
  end: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
});
