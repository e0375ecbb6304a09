import Svg, { Path } from 'react-native-svg';
import { BRAND } from './brand';
import type { CanvasProps } from './canvas';

/** The wordmark: "میرولا", drawn. */
export function Typo({ size = 70, color = BRAND, ...rest }: CanvasProps & { size?: number; color?: string }) {
  return (
    <Svg width={size} height={(25 * size) / 70} fill="none" {...rest} viewBox="0 0 70 25">
      <Path d="M2 14h66v4H2z" fill={color} />
    </Svg>
  );
}
