import Svg from 'react-native-svg';
import { lazyPicture } from './lazyPicture';
import type { SvgProps } from './svgProps';

const Shapes = lazyPicture('HomePregnancyMode');

/** Stands in the place of the dial while she is pregnant. */
export function HomePregnancyMode({ width = 264, ...rest }: SvgProps & { width?: number }) {
  return (
    <Svg width={width} height={(270 * width) / 264} viewBox="0 0 264 270" fill="none" {...rest}>
      <Shapes />
    </Svg>
  );
}
