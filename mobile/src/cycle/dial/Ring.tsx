import { Theme } from '@mirvela/ui/src/theme/preference';
import type { Tokens } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import Svg, { G, Path } from 'react-native-svg';
import { type Arc, type DialColor, endGap, getDialArcPath } from './arcs';
import { useDialSize } from './DialFrame';
import { DIMENSIONS } from './geometry';

const { SIZE, THICKNESS, RADIUS, FIRST_PADDING, CAP } = DIMENSIONS.SVG;
const CENTER = SIZE / 2;
const TOP = CENTER - RADIUS;

export const getDialColor = ({ CYCLE, DIVIDER }: Tokens, color: DialColor) =>
  color === 'TRACK' ? DIVIDER : CYCLE[color].REGULAR;

type Props = {
  arcs: Arc[];
  /** The line of the days' dots. */
  dots?: string;
  /** Points onwards from the last of so many days. */
  arrowAfter?: number;
};

/** The ring of days. It says nothing that isn't written within it. */
export function Ring({ arcs, dots, arrowAfter }: Props) {
  const { side } = useDialSize();
  const { theme, tokens } = useTheme();
  const white = tokens.ON_COLOR.REGULAR;
  return (
    <Svg width={side} height={side} viewBox={`0 0 ${SIZE} ${SIZE}`} fill="none" aria-hidden>
      {arcs.map((arc) => (
        <Path
          key={arc.color}
          d={getDialArcPath(arc)}
          stroke={getDialColor(tokens, arc.color)}
          strokeWidth={THICKNESS}
          strokeLinecap="round"
        />
      ))}
      {dots ? <Path d={dots} fill={white} opacity={theme === Theme.Dark ? 0.5 : 1} /> : null}
      {arrowAfter ? (
        <G rotation={-arrowTurn(arrowAfter)} origin={`${CENTER}, ${CENTER}`}>
          <Path d={ARROW} stroke={white} strokeWidth={8} strokeLinecap="round" strokeLinejoin="round" />
        </G>
      ) : null}
    </Svg>
  );
}

const ARROW = `M${CENTER - 10} ${TOP}h108m-31 -28l31 28l-31 28`;

const arrowTurn = (days: number) => 4 + ((FIRST_PADDING + CAP + endGap(days)) * 180) / (Math.PI * RADIUS);
