import Svg from 'react-native-svg';
import type { CanvasProps } from './canvas';
import { lazyPicture } from './lazyPicture';

const Shapes = lazyPicture('HomePregnancyMode');

/** Stands in the place of the dial while she is pregnant. */
export function HomePregnancyMode({ width = 264, ...rest }: CanvasProps & { width?: number }) {
  return (
    <Svg width={width} height={(270 * width) / 264} viewBox="0 0 264 270" fill="none" {...rest}>
      <Shapes />
    </Svg>
  );
}
