import Svg, { Path } from 'react-native-svg';
import { BRAND } from './brand';
import type { CanvasProps } from './canvas';

/** The brand mark. */
export function Logo({
  width = 35,
  color = BRAND,
  ...rest
}: CanvasProps & { width?: number; color?: string }) {
  return (
    <Svg width={width} height={(32 * width) / 35} viewBox="0 0 35 32" fill="none" {...rest}>
      <Path d="M17.5 2a14 14 0 1 0 14 14h-4a10 10 0 1 1-10-10z" fill={color} />
    </Svg>
  );
}
