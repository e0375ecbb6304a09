import Svg, { Path } from 'react-native-svg';
import { BRAND, MARK } from './brand';
import type { CanvasProps } from './canvas';

/** The brand mark. */
export function Logo({
  width = 35,
  color = BRAND,
  ...rest
}: CanvasProps & { width?: number; color?: string }) {
  return (
    <Svg width={width} height={(32 * width) / 35} viewBox="0 0 35 32" fill="none" {...rest}>
      <Path d={MARK} fill={color} />
    </Svg>
  );
}
