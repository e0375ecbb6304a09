import Svg, { Rect } from 'react-native-svg';
import type { SvgProps } from './svgProps';

/** Draws a single dot, despite its name. Render several in a row for a dotted line. */
export function Dots({ size = 2, ...svgProps }: SvgProps & { size?: number }) {
  return (
    <Svg width={size} height={size / 2} fill="none" {...svgProps} viewBox="0 0 2 1">
      <Rect width={2} height={1} rx={0.5} fill="#C1BFC2" />
    </Svg>
  );
}
