import Svg, { Circle, Path } from 'react-native-svg';
import type { SvgProps } from './svgProps';

const COLOR = '#9B55CA';

/** A ghost with a percent sign, shown beside the field for a discount code. */
export function DiscountGhostIcon({ width = 24, height = 24, ...svgProps }: SvgProps) {
  return (
    <Svg width={width} height={height} viewBox="0 0 32 32" fill="none" {...svgProps}>
      <Path
        d="M5 26.2V14a11 11 0 0 1 22 0v12.2c0 2-2.2 2.9-3.6 1.6l-1.9-1.8a2.4 2.4 0 0 0-3.3 0l-.5.5a2.4 2.4 0 0 1-3.4 0l-.5-.5a2.4 2.4 0 0 0-3.3 0l-1.9 1.8C7.2 29.1 5 28.2 5 26.2z"
        stroke={COLOR}
        strokeWidth={2.6}
        strokeLinejoin="round"
      />
      <Path d="M12 19.5 20 10.5" stroke={COLOR} strokeWidth={2.4} strokeLinecap="round" />
      <Circle cx={12.2} cy={11.8} r={2} fill={COLOR} />
      <Circle cx={19.8} cy={18.2} r={2} fill={COLOR} />
    </Svg>
  );
}
