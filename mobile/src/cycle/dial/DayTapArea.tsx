import { Pressable, StyleSheet } from 'react-native';
import { useDialSize } from './DialFrame';
import { angleOf, nearestDay } from './geometry';
import { getPressPosition } from './getPressPosition';

/** How far beside the ring a tap still counts. */
const REACH = 25;

type Props = { days: number; onTap: (day: number) => void };

/**
 * Takes the taps on the ring, for the day that is nearest. It is one view for all days: between many, browsers of
 * phones move a tap to the one that they think was meant. The cursor serves the keyboard and screen readers.
 */
export function DayTapArea({ days, onTap }: Props) {
  const { side } = useDialSize();
  const middle = side / 2 + REACH;
  return (
    <Pressable
      testID="days"
      aria-hidden
      accessible={false}
      tabIndex={-1}
      onPress={(event) => {
        const { x, y } = getPressPosition(event);
        onTap(nearestDay(angleOf(x - middle, y - middle), days));
      }}
      style={[styles.disc, { borderRadius: middle }]}
    />
  );
}

const styles = StyleSheet.create({
  disc: { position: 'absolute', top: -REACH, right: -REACH, bottom: -REACH, left: -REACH },
});
