import Svg from 'react-native-svg';
import type { CanvasProps } from './canvas';
import { lazyPicture } from './lazyPicture';

const Shapes = lazyPicture('BeforePregnancyMode');

/** Invites her to turn pregnancy mode on. */
export function BeforePregnancyMode({ width = 160, ...rest }: CanvasProps & { width?: number }) {
  return (
    <Svg width={width} height={width} viewBox="0 0 160 160" fill="none" {...rest}>
      <Shapes />
    </Svg>
  );
}
