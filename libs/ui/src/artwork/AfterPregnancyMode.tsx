import Svg from 'react-native-svg';
import { lazyPicture } from './lazyPicture';
import type { SvgProps } from './svgProps';

const Shapes = lazyPicture('AfterPregnancyMode');

/** Shows that pregnancy mode is on. */
export function AfterPregnancyMode({ width = 160, ...rest }: SvgProps & { width?: number }) {
  return (
    <Svg width={width} height={width} viewBox="0 0 160 160" fill="none" {...rest}>
      <Shapes />
    </Svg>
  );
}
