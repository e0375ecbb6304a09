import { StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import type { DerivedCycle } from '../../model/history';
import { CycleRing } from '../rings/CycleRing';
import type { RingMovement } from './createCycleSelector';

type Props = {
  cycle: DerivedCycle;
  ringMovement: RingMovement;
  moveRingProgress: SharedValue<number>;
  unitLabel: string;
};

/**
 * A copy of the selected ring that moves between its cell and the details panel. Meanwhile, the ring in the cell and
 * the ring in the panel are hidden.
 */
export function MovingRing({ cycle, ringMovement: { from, to }, moveRingProgress, unitLabel }: Props) {
  const finalSize = to.width;
  const startCenter = { x: from.x + from.width / 2, y: from.y + from.height / 2 };
  const distance = { x: to.x + finalSize / 2 - startCenter.x, y: to.y + to.height / 2 - startCenter.y };
  const startScale = from.width / finalSize;
  const positionStyle = useAnimatedStyle(() => {
    const progress = moveRingProgress.get();
    return {
      transform: [
        { translateX: distance.x * progress },
        { translateY: distance.y * progress },
        { scale: startScale + (1 - startScale) * progress },
      ],
    };
  });
  return (
    <Animated.View
      testID="flying-ring"
      renderToHardwareTextureAndroid
      style={[
        styles.ring,
        { left: startCenter.x - finalSize / 2, top: startCenter.y - finalSize / 2 },
        positionStyle,
      ]}
    >
      <CycleRing
        decorative
        hasLargeLabel
        cycleLength={cycle.dayCount}
        periodLength={cycle.periodLength}
        runs={cycle.runs}
        size={finalSize}
        strokeWidth={14}
        unitLabel={unitLabel}
        dimmed={!cycle.isComplete}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // `willChange` lets the browser draw the ring once and then only move it.
  ring: { position: 'absolute', zIndex: 20, pointerEvents: 'none', willChange: 'transform' } as object,
});
