import Svg, { Path } from 'react-native-svg';
import { BRAND, WORDMARK } from './brand';
import type { CanvasProps } from './canvas';

/** The wordmark: "میرولا", drawn. */
export function Typo({ size = 70, color = BRAND, ...rest }: CanvasProps & { size?: number; color?: string }) {
  return (
    <Svg width={size} height={(25 * size) / 70} fill="none" {...rest} viewBox="0 0 70 25">
      {WORDMARK.map((shape) => (
        <Path key={shape} d={shape} fill={color} />
      ))}
    </Svg>
  );
}
