import Svg, { Rect } from 'react-native-svg';
import type { SvgProps } from './svgProps';

/** One dot of a dotted line, drawn as a small dash. Render several in a row. */
export function Dots({ size = 2, ...svgProps }: SvgProps & { size?: number }) {
  return (
    <Svg width={size} height={size / 2} fill="none" {...svgProps} viewBox="0 0 2 1">
      <Rect width={2} height={1} rx={0.5} fill="#C1BFC2" />
    </Svg>
  );
}
