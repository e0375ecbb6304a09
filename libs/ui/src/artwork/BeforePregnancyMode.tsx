import Svg from 'react-native-svg';
import { lazyPicture } from './lazyPicture';
import type { SvgProps } from './svgProps';

const Shapes = lazyPicture('BeforePregnancyMode');

/** Invites her to turn pregnancy mode on. */
export function BeforePregnancyMode({ width = 160, ...rest }: SvgProps & { width?: number }) {
  return (
    <Svg width={width} height={width} viewBox="0 0 160 160" fill="none" {...rest}>
      <Shapes />
    </Svg>
  );
}
