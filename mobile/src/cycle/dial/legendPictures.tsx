import { useTheme } from '@mirvela/ui';
import type { ComponentProps } from 'react';
import Svg, { Path } from 'react-native-svg';
import type { DialColor } from './arcs';
import { dialColor } from './Ring';

type Props = ComponentProps<typeof Svg> & {
  /** Sets both width and height. */
  size?: number;
};

const CENTER = 50;
const RADIUS = 37;
const START = 15;
const END = 346;

function point(degrees: number) {
  const turn = (degrees * Math.PI) / 180;
  return [CENTER + RADIUS * Math.sin(turn), CENTER - RADIUS * Math.cos(turn)].map((value) =>
    value.toFixed(2),
  );
}

const path = (from: number, to: number) =>
  `M${point(from)}A${RADIUS} ${RADIUS} 0 ${to - from > 180 ? 1 : 0} 1 ${point(to)}`;

type Phase = { color: DialColor; from: number; to: number };

/** The dial in small, with one phase on it. */
function Picture({ size = 0, width = 100, height = 100, color, from, to, ...rest }: Props & Phase) {
  const { tokens } = useTheme();
  const line = { strokeWidth: 6.4, strokeLinecap: 'round' } as const;
  return (
    <Svg width={size || width} height={size || height} viewBox="0 0 100 100" fill="none" {...rest}>
      <Path d={path(START, END)} stroke={tokens.DIVIDER} {...line} />
      <Path d={path(from, to)} stroke={dialColor(tokens, color)} {...line} />
    </Svg>
  );
}

export const Period = (props: Props) => <Picture {...props} color="PERIOD" from={START} to={93} />;
export const Ovulation = (props: Props) => <Picture {...props} color="OVULATION" from={138} to={222} />;
export const PMS = (props: Props) => <Picture {...props} color="PMS" from={288} to={END} />;
export const Extension = (props: Props) => <Picture {...props} color="EXTENDED" from={274} to={END} />;
