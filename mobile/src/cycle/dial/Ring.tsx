import { Theme } from '@mirvela/ui/src/theme/preference';
import type { ThemeTokens } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import Svg, { G, Path } from 'react-native-svg';
import { type Arc, type DialColor, getArcEndGap, getDialArcPath } from './arcs';
import { useDialSize } from './DialLayout';
import { DIMENSIONS } from './geometry';

const { SIZE, THICKNESS, RADIUS, FIRST_PADDING, CAP } = DIMENSIONS.SVG;
const CENTER = SIZE / 2;
const RING_TOP = CENTER - RADIUS;

export const getDialColor = ({ CYCLE, DIVIDER }: ThemeTokens, color: DialColor) =>
  color === 'TRACK' ? DIVIDER : CYCLE[color].REGULAR;

type Props = {
  arcs: Arc[];
  /** SVG path with a dot for each day. */
  dotsPath?: string;
  /** Number of days in the cycle. Without it, there is no arrow at the end of the ring. */
  dayCount?: number;
};

/** Draws the ring of days. Screen readers skip it, because the caption inside the ring has the same information. */
export function Ring({ arcs, dotsPath, dayCount }: Props) {
  const { dialSize } = useDialSize();
  const { theme, tokens } = useTheme();
  const dotColor = tokens.ON_COLOR.REGULAR;
  return (
    <Svg width={dialSize} height={dialSize} viewBox={`0 0 ${SIZE} ${SIZE}`} fill="none" aria-hidden>
      {arcs.map((arc) => (
        <Path
          key={arc.color}
          d={getDialArcPath(arc)}
          stroke={getDialColor(tokens, arc.color)}
          strokeWidth={THICKNESS}
          strokeLinecap="round"
        />
      ))}
      {dotsPath ? <Path d={dotsPath} fill={dotColor} opacity={theme === Theme.Dark ? 0.5 : 1} /> : null}
      {dayCount ? (
        <G transform={`rotate(${-getArrowAngle(dayCount)} ${CENTER} ${CENTER})`}>
          <Path
            d={ARROW_PATH}
            stroke={dotColor}
            strokeWidth={8}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </G>
      ) : null}
    </Svg>
  );
}

const ARROW_PATH = `M${CENTER - 10} ${RING_TOP}h108m-31 -28l31 28l-31 28`;

const getArrowAngle = (dayCount: number) =>
  4 + ((FIRST_PADDING + CAP + getArcEndGap(dayCount)) * 180) / (Math.PI * RADIUS);
