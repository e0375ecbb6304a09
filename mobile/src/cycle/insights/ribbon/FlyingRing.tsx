/*
 * Draws a copy of the ring at its full panel size and moves it with a transform alone, driven by
 * `flight`. At 0 it is centred on the `from` rectangle, at 1 on the `to` rectangle.
 */
import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import type { DerivedCycle } from '../../model/history';
import { CycleRing } from '../rings/CycleRing';
import type { FlightPath } from './createCycleSelector';

type Props = { cycle: DerivedCycle; path: FlightPath; flight: SharedValue<number>; unitLabel: string };

/** The ring of a cycle on its way between its cell and the panel. */
export function FlyingRing({ cycle, path: { from, to }, flight, unitLabel }: Props) {
  const size = to.width;
  // Centres are used because scaling keeps the middle of the view in place. From 82 wide at 0,0 to
  // 148 wide at 9,9, the centre goes from 41,41 to 83,83, so `way` is 42,42.
  const start = { x: from.x + from.width / 2, y: from.y + from.height / 2 };
  const way = { x: to.x + size / 2 - start.x, y: to.y + to.height / 2 - start.y };
  // Below 1 if the ring in the cell is smaller: 82 / 148 is about 0.55, and halfway the scale is
  // about 0.78.
  const scale = from.width / size;
  const place = useAnimatedStyle(() => {
    const share = flight.get();
    return {
      transform: [
        { translateX: way.x * share },
        { translateY: way.y * share },
        { scale: scale + (1 - scale) * share },
      ],
    };
  });
  return (
    <Animated.View
      testID="flying-ring"
      renderToHardwareTextureAndroid
      style={[styles.ring, { left: start.x - size / 2, top: start.y - size / 2 }, place]}
    >
      <CycleRing
        decorative
        hasLargeLabel
        cycleLength={cycle.dayCount}
        periodLength={cycle.periodLength}
        runs={cycle.runs}
        size={size}
        strokeWidth={14}
        unitLabel={unitLabel}
        dimmed={!cycle.isComplete}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // Drawn once, and then only moved.
  ring: { position: 'absolute', zIndex: 20, pointerEvents: 'none', willChange: 'transform' } as object,
});
