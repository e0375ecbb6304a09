import Svg, { Path } from 'react-native-svg';
import type { CanvasProps } from './canvas';

export function HomePregnancyMode({ width = 264, ...rest }: CanvasProps & { width?: number }) {
  return (
    <Svg width={width} height={(270 * width) / 264} viewBox="0 0 264 270" fill="none" {...rest}>
      <Path d="M0 0h264v270H0z" fill="#FFC0FF" />
    </Svg>
  );
}
