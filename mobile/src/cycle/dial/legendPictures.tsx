import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ComponentProps } from 'react';
import Svg, { Path } from 'react-native-svg';
import { getArcPath } from '../circle';
import type { DialColor } from './arcs';
import { getDialColor } from './Ring';

type Props = ComponentProps<typeof Svg> & {
  /** Sets both width and height. */
  size?: number;
};

const RING = { center: 50, radius: 37 };
const START = 15;
const END = 346;

type Phase = { color: DialColor; from: number; to: number };

/** The dial in small, with one phase on it. */
function Picture({ size = 0, width = 100, height = 100, color, from, to, ...rest }: Props & Phase) {
  const { tokens } = useTheme();
  const line = { strokeWidth: 6.4, strokeLinecap: 'round' } as const;
  return (
    <Svg width={size || width} height={size || height} viewBox="0 0 100 100" fill="none" {...rest}>
      <Path d={getArcPath(RING, START, END)} stroke={tokens.DIVIDER} {...line} />
      <Path d={getArcPath(RING, from, to)} stroke={getDialColor(tokens, color)} {...line} />
    </Svg>
  );
}

export const Period = (props: Props) => <Picture {...props} color="PERIOD" from={START} to={93} />;
export const Ovulation = (props: Props) => <Picture {...props} color="OVULATION" from={138} to={222} />;
export const PMS = (props: Props) => <Picture {...props} color="PMS" from={288} to={END} />;
export const Extension = (props: Props) => <Picture {...props} color="EXTENDED" from={274} to={END} />;
