import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { getArcPath } from '../../circle';
import {
  type Arc,
  getExplodedPhaseDistance,
  getLiftedPart,
  getUnitVector,
  phaseColors,
  type RingDays,
  segmentsOf,
  TRACK,
} from './geometry';
import { Definitions, Hatch } from './Hatch';
import { RingLabel } from './RingLabel';

const PHASES = [CyclePhase.Period, CyclePhase.Ovulation, CyclePhase.PMS];

type Props = RingDays & {
  size: number;
  strokeWidth?: number;
  /** From 0, a closed ring, to 1, its phases lifted. */
  progress: SharedValue<number>;
  unitLabel?: string;
  dimmed?: boolean;
};

/** A cycle whose phases lift from its ring. What stands around it says all that it shows. */
export const ExplodedCycleRing = memo(function ExplodedCycleRing({
  size,
  strokeWidth = 14,
  progress,
  unitLabel,
  dimmed = false,
  ...days
}: Props) {
  const { tokens } = useTheme();
  const colors = phaseColors(tokens);
  // On the web an id counts for the whole page, where another ring may be.
  const ring = useId();
  const hatchOf = (phase: CyclePhase) => `cycle-hatch-${phase.toLowerCase()}-${ring}`;
  const circle = { center: size / 2, radius: (size - strokeWidth) / 2 };
  const stroke = { strokeWidth, strokeLinecap: 'round', fill: 'none' } as const;
  const phases = segmentsOf(days)
    .filter(({ phase }) => phase !== CyclePhase.Regular)
    .map((segment) => ({
      ...segment,
      distance: getExplodedPhaseDistance(segment.length, days.cycleLength),
      color: colors[segment.phase],
    }));

  return (
    <View aria-hidden style={{ width: size, height: size, opacity: dimmed ? 0.55 : 1 }}>
      <Svg width={size} height={size}>
        <Definitions>
          {PHASES.map((phase) => (
            <Hatch key={phase} id={hatchOf(phase)} color={colors[phase]} />
          ))}
        </Definitions>
        <Path {...stroke} d={getArcPath(circle, TRACK.from, TRACK.to)} stroke={tokens.DEACTIVE.LIGHT} />
        {phases.map(({ phase, from, to }) => (
          <Path key={from} {...stroke} d={getArcPath(circle, from, to)} stroke={`url(#${hatchOf(phase)})`} />
        ))}
      </Svg>
      {phases.map((segment) => (
        <Connector key={segment.from} {...segment} {...circle} progress={progress} />
      ))}
      {phases.map((segment) => {
        const lifted = getLiftedPart(segment);
        return (
          <Lifted key={segment.from} {...segment} progress={progress}>
            <Svg width={size} height={size}>
              <Path {...stroke} d={getArcPath(circle, lifted.from, lifted.to)} stroke={segment.color} />
            </Svg>
          </Lifted>
        );
      })}
      <RingLabel size="large" cycleLength={days.cycleLength} unit={unitLabel} />
    </View>
  );
});

type PieceProps = Arc & { distance: number; progress: SharedValue<number> };

/** Joins a phase to its place on the ring. */
function Connector({
  from,
  to,
  distance,
  progress,
  center,
  radius,
  color,
}: PieceProps & { center: number; radius: number; color: string }) {
  const angle = (from + to) / 2;
  const { x, y } = getUnitVector(angle);
  const away = radius + distance / 2;
  const growth = useAnimatedStyle(() => ({ transform: [{ scaleX: progress.get() }] }));
  return (
    <View
      style={[
        styles.connector,
        {
          left: center + x * away - distance / 2,
          top: center + y * away - THICKNESS / 2,
          width: distance,
          transform: [{ rotate: `${angle - 90}deg` }],
        },
      ]}
    >
      <Animated.View style={[styles.line, { backgroundColor: color }, growth]} />
    </View>
  );
}

function Lifted({ from, to, distance, progress, children }: PieceProps & { children: ReactNode }) {
  const { x, y } = getUnitVector((from + to) / 2);
  const lift = useAnimatedStyle(() => ({
    transform: [{ translateX: progress.get() * distance * x }, { translateY: progress.get() * distance * y }],
  }));
  return <Animated.View style={[styles.lifted, lift]}>{children}</Animated.View>;
}

const THICKNESS = 1.5;

const styles = StyleSheet.create({
  connector: { position: 'absolute', height: THICKNESS },
  line: { flex: 1, borderRadius: 1 },
  lifted: { position: 'absolute', top: 0, left: 0 },
});
