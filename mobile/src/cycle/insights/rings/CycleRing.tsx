import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { getArcPath } from '../../circle';
import { phaseColors, type RingDays, segmentsOf, TRACK } from './geometry';
import { RingLabel } from './RingLabel';

export type CycleRingProps = RingDays & {
  size?: number;
  strokeWidth?: number;
  accessibilityLabel?: string;
  /** Stands under the number of days. */
  unitLabel?: string;
  /** For a cycle that isn't complete. */
  dimmed?: boolean;
  /** What stands around it says all that it shows. */
  decorative?: boolean;
  /** Writes the days as large as the ring that opens. */
  hasLargeLabel?: boolean;
};

/** A cycle as an open ring, an arc for each run of days. */
export function CycleRing({
  size = 76,
  strokeWidth = 8,
  accessibilityLabel,
  unitLabel,
  dimmed = false,
  decorative = false,
  hasLargeLabel = false,
  ...days
}: CycleRingProps) {
  const { tokens } = useTheme();
  const colors = phaseColors(tokens);
  const circle = { center: size / 2, radius: (size - strokeWidth) / 2 };
  const segments = segmentsOf(days);
  const lineOf = ({ from, to }: { from: number; to: number }) => getArcPath(circle, from, to);
  const isRegular = ({ phase }: { phase: CyclePhase }) => phase === CyclePhase.Regular;
  const stroke = { strokeWidth, strokeLinecap: 'round', fill: 'none' } as const;
  return (
    <View
      {...(decorative ? { 'aria-hidden': true } : { role: 'img', 'aria-label': accessibilityLabel })}
      style={{ width: size, height: size, opacity: dimmed ? 0.55 : 1 }}
    >
      <Svg width={size} height={size}>
        <Path {...stroke} d={lineOf(TRACK)} stroke={tokens.BACKGROUND.LIGHTER} />
        {/* The grey ones lie lowest, so that the round ends of the others show. */}
        <Path
          {...stroke}
          d={segments.filter(isRegular).map(lineOf).join('')}
          stroke={colors[CyclePhase.Regular]}
        />
        {segments.map((segment) =>
          isRegular(segment) ? null : (
            <Path key={segment.from} {...stroke} d={lineOf(segment)} stroke={colors[segment.phase]} />
          ),
        )}
      </Svg>
      <RingLabel
        size={hasLargeLabel ? 'large' : size < 72 ? 'small' : 'regular'}
        cycleLength={days.cycleLength}
        unit={unitLabel}
      />
    </View>
  );
}
