/*
 * Draws small ring pictures in which one coloured arc lies over a base ring. The exported
 * components fix the colour and angles, and `PhaseRingPicture` does the drawing.
 */
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ComponentProps } from 'react';
import Svg, { Path } from 'react-native-svg';
import { getArcPath } from '../circle';
import type { DialColor } from './arcs';
import { getDialColor } from './Ring';

type Props = ComponentProps<typeof Svg> & {
  /** Overrides `width` and `height`. */
  size?: number;
};

/**
 * In units of the 100 by 100 view box. With half the stroke width, 37 + 3.2 = 40.2, so 9.8 units
 * stay free on each side.
 */
const RING = { center: 50, radius: 37 };
/** The ring has a gap at the top. Angles are in degrees, clockwise from 12 o'clock. */
const RING_START_ANGLE = 15;
/**
 * The gap spans 14 degrees before the top and 15 after it, less what the round line caps cover.
 */
const RING_END_ANGLE = 346;

type PhaseArc = { color: DialColor; from: number; to: number };

/**
 * A `size` of 0 counts as not given, so `width` and `height` apply.
 */
function PhaseRingPicture({
  size = 0,
  width = 100,
  height = 100,
  color,
  from,
  to,
  ...svgProps
}: Props & PhaseArc) {
  const { tokens } = useTheme();
  const strokeProps = { strokeWidth: 6.4, strokeLinecap: 'round' } as const;
  return (
    <Svg width={size || width} height={size || height} viewBox="0 0 100 100" fill="none" {...svgProps}>
      <Path d={getArcPath(RING, RING_START_ANGLE, RING_END_ANGLE)} stroke={tokens.DIVIDER} {...strokeProps} />
      <Path d={getArcPath(RING, from, to)} stroke={getDialColor(tokens, color)} {...strokeProps} />
    </Svg>
  );
}

/**
 * Colour and angles come after the spread, so props passed by a caller can't replace them.
 */
export const Period = (props: Props) => (
  <PhaseRingPicture {...props} color="PERIOD" from={RING_START_ANGLE} to={93} />
);
export const Ovulation = (props: Props) => (
  <PhaseRingPicture {...props} color="OVULATION" from={138} to={222} />
);
export const PMS = (props: Props) => (
  <PhaseRingPicture {...props} color="PMS" from={288} to={RING_END_ANGLE} />
);
export const Extension = (props: Props) => (
  <PhaseRingPicture {...props} color="EXTENDED" from={274} to={RING_END_ANGLE} />
);
