import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { getArcPath } from '../../circle';
import {
  type Arc,
  type CycleLengths,
  FULL_RING_ARC,
  getMovedOutArc,
  getExplodedPhaseDistance as getMoveOutDistance,
  getPhaseArcs,
  getPhaseColors,
  getUnitVector,
} from './geometry';
import { DefsWithChildren, HatchPattern } from './HatchPattern';
import { RingLabel } from './RingLabel';

const MOVING_PHASES = [CyclePhase.Period, CyclePhase.Ovulation, CyclePhase.PMS];

type Props = CycleLengths & {
  size: number;
  strokeWidth?: number;
  /** 0 shows a closed ring. At 1, the phases have moved out of the ring. */
  progress: SharedValue<number>;
  unitLabel?: string;
  dimmed?: boolean;
};

/** Shows a cycle whose phases move out of the ring. Screen readers skip it, because texts around it name the phases. */
export const ExplodedCycleRing = memo(function ExplodedCycleRing({
  size,
  strokeWidth = 14,
  progress: separatePhasesProgress,
  unitLabel,
  dimmed = false,
  ...cycleLengths
}: Props) {
  const { tokens } = useTheme();
  const colors = getPhaseColors(tokens);
  // In browsers, SVG ids are global: without this suffix, two rings on a page would use the same pattern.
  const ringId = useId();
  const getPatternId = (phase: CyclePhase) => `cycle-pattern-${phase.toLowerCase()}-${ringId}`;
  const circle = { center: size / 2, radius: (size - strokeWidth) / 2 };
  const strokeProps = { strokeWidth, strokeLinecap: 'round', fill: 'none' } as const;
  const movingPhases = getPhaseArcs(cycleLengths)
    .filter(({ phase }) => phase !== CyclePhase.Regular)
    .map((phaseArc) => ({
      ...phaseArc,
      moveOutDistance: getMoveOutDistance(phaseArc.length, cycleLengths.cycleLength),
      color: colors[phaseArc.phase],
    }));

  return (
    <View aria-hidden style={{ width: size, height: size, opacity: dimmed ? 0.55 : 1 }}>
      <Svg width={size} height={size}>
        <DefsWithChildren>
          {MOVING_PHASES.map((phase) => (
            <HatchPattern key={phase} id={getPatternId(phase)} color={colors[phase]} />
          ))}
        </DefsWithChildren>
        <Path
          {...strokeProps}
          d={getArcPath(circle, FULL_RING_ARC.from, FULL_RING_ARC.to)}
          stroke={tokens.DEACTIVE.LIGHT}
        />
        {movingPhases.map(({ phase, from, to }) => (
          <Path
            key={from}
            {...strokeProps}
            d={getArcPath(circle, from, to)}
            stroke={`url(#${getPatternId(phase)})`}
          />
        ))}
      </Svg>
      {movingPhases.map((phaseArc) => (
        <PhaseConnector key={phaseArc.from} {...phaseArc} {...circle} progress={separatePhasesProgress} />
      ))}
      {movingPhases.map((phaseArc) => {
        const movedOutArc = getMovedOutArc(phaseArc);
        return (
          <MovingPhase key={phaseArc.from} {...phaseArc} progress={separatePhasesProgress}>
            <Svg width={size} height={size}>
              <Path
                {...strokeProps}
                d={getArcPath(circle, movedOutArc.from, movedOutArc.to)}
                stroke={phaseArc.color}
              />
            </Svg>
          </MovingPhase>
        );
      })}
      <RingLabel size="large" cycleLength={cycleLengths.cycleLength} unit={unitLabel} />
    </View>
  );
});

type PhaseProps = Arc & { moveOutDistance: number; progress: SharedValue<number> };

/** Draws a thin line from the ring to a phase that has moved out. */
function PhaseConnector({
  from,
  to,
  moveOutDistance,
  progress,
  center,
  radius,
  color,
}: PhaseProps & { center: number; radius: number; color: string }) {
  const angle = (from + to) / 2;
  const { x, y } = getUnitVector(angle);
  const distanceFromCenter = radius + moveOutDistance / 2;
  const lengthStyle = useAnimatedStyle(() => ({ transform: [{ scaleX: progress.get() }] }));
  return (
    <View
      style={[
        styles.connector,
        {
          left: center + x * distanceFromCenter - moveOutDistance / 2,
          top: center + y * distanceFromCenter - CONNECTOR_THICKNESS / 2,
          width: moveOutDistance,
          transform: [{ rotate: `${angle - 90}deg` }],
        },
      ]}
    >
      <Animated.View style={[styles.line, { backgroundColor: color }, lengthStyle]} />
    </View>
  );
}

function MovingPhase({
  from,
  to,
  moveOutDistance,
  progress,
  children,
}: PhaseProps & { children: ReactNode }) {
  const { x, y } = getUnitVector((from + to) / 2);
  const positionStyle = useAnimatedStyle(() => ({
    transform: [
      { translateX: progress.get() * moveOutDistance * x },
      { translateY: progress.get() * moveOutDistance * y },
    ],
  }));
  return <Animated.View style={[styles.movingPhase, positionStyle]}>{children}</Animated.View>;
}

const CONNECTOR_THICKNESS = 1.5;

const styles = StyleSheet.create({
  connector: { position: 'absolute', height: CONNECTOR_THICKNESS },
  line: { flex: 1, borderRadius: 1 },
  movingPhase: { position: 'absolute', top: 0, left: 0 },
});
