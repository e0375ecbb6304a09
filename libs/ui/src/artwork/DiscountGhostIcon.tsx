import Svg, { Path } from 'react-native-svg';
import type { CanvasProps } from './canvas';

/** A ghost with a percent sign, beside the invitation to enter a discount code. */
export function DiscountGhostIcon({ width = 24, height = 24, ...rest }: CanvasProps) {
  return (
    <Svg width={width} height={height} viewBox="0 0 32 32" fill="none" {...rest}>
      <Path d="M4 28V15a12 12 0 0 1 24 0v13z" fill="#9B55CA" />
    </Svg>
  );
}
