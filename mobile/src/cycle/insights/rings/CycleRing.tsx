import { CyclePhase } from '@mirvela/data/src/cycle/types';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { getArcPath } from '../../circle';
import { type CycleLengths, FULL_RING_ARC, getPhaseArcs, getPhaseColors } from './geometry';
import { RingLabel } from './RingLabel';

export type CycleRingProps = CycleLengths & {
  size?: number;
  strokeWidth?: number;
  accessibilityLabel?: string;
  /** The unit below the number of days. */
  unitLabel?: string;
  /** Use this for a cycle that isn't complete. */
  dimmed?: boolean;
  /** Hides the ring from screen readers. Use this if the text around it has the same information. */
  decorative?: boolean;
  /** Uses the font size of `ExplodedCycleRing`, so that one ring can replace the other without a visible change. */
  hasLargeLabel?: boolean;
};

export function CycleRing({
  size = 76,
  strokeWidth = 8,
  accessibilityLabel,
  unitLabel,
  dimmed = false,
  decorative = false,
  hasLargeLabel = false,
  ...cycleLengths
}: CycleRingProps) {
  const { tokens } = useTheme();
  const colors = getPhaseColors(tokens);
  const circle = { center: size / 2, radius: (size - strokeWidth) / 2 };
  const phaseArcs = getPhaseArcs(cycleLengths);
  const getPath = ({ from, to }: { from: number; to: number }) => getArcPath(circle, from, to);
  const isRegular = ({ phase }: { phase: CyclePhase }) => phase === CyclePhase.Regular;
  const strokeProps = { strokeWidth, strokeLinecap: 'round', fill: 'none' } as const;
  return (
    <View
      {...(decorative ? { 'aria-hidden': true } : { role: 'img', 'aria-label': accessibilityLabel })}
      style={{ width: size, height: size, opacity: dimmed ? 0.55 : 1 }}
    >
      <Svg width={size} height={size}>
        <Path {...strokeProps} d={getPath(FULL_RING_ARC)} stroke={tokens.BACKGROUND.LIGHTER} />
        {/* Draw the grey arcs first. Otherwise they would cover the round ends of the coloured arcs. */}
        <Path
          {...strokeProps}
          d={phaseArcs.filter(isRegular).map(getPath).join('')}
          stroke={colors[CyclePhase.Regular]}
        />
        {phaseArcs.map((phaseArc) =>
          isRegular(phaseArc) ? null : (
            <Path
              key={phaseArc.from}
              {...strokeProps}
              d={getPath(phaseArc)}
              stroke={colors[phaseArc.phase]}
            />
          ),
        )}
      </Svg>
      <RingLabel
        size={hasLargeLabel ? 'large' : size < 72 ? 'small' : 'regular'}
        cycleLength={cycleLengths.cycleLength}
        unit={unitLabel}
      />
    </View>
  );
}
