import { Pressable, StyleSheet } from 'react-native';
import { useDialSize } from './DialLayout';
import { getNearestDay, getPointAngle } from './geometry';
import { getPressPosition } from './getPressPosition';

/** Taps up to this distance outside the dial are accepted, so that the thin ring is easier to hit. */
const TAP_MARGIN = 25;

type Props = { dayCount: number; onTap: (day: number) => void };

/**
 * Selects the day that is nearest to a tap on the ring. One view covers all days: with a small view for each day,
 * mobile browsers would sometimes send the tap to a neighbour. Keyboard and screen reader users don't need this view,
 * because they can move the round handle on the ring.
 */
export function DayTapArea({ dayCount, onTap }: Props) {
  const { dialSize } = useDialSize();
  const tapAreaRadius = dialSize / 2 + TAP_MARGIN;
  return (
    <Pressable
      testID="days"
      aria-hidden
      accessible={false}
      tabIndex={-1}
      onPress={(event) => {
        const { x, y } = getPressPosition(event);
        onTap(getNearestDay(getPointAngle(x - tapAreaRadius, y - tapAreaRadius), dayCount));
      }}
      style={[styles.tapArea, { borderRadius: tapAreaRadius }]}
    />
  );
}

const styles = StyleSheet.create({
  tapArea: {
    position: 'absolute',
    top: -TAP_MARGIN,
    right: -TAP_MARGIN,
    bottom: -TAP_MARGIN,
    left: -TAP_MARGIN,
  },
});
