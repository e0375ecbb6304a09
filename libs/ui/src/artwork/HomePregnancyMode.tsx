import Svg from 'react-native-svg';
import { createLazyDrawing } from './createLazyDrawing';
import type { SvgProps } from './svgProps';

const Shapes = createLazyDrawing('HomePregnancyMode');

/** The picture that replaces the cycle dial on the home screen in pregnancy mode. */
export function HomePregnancyMode({ width = 264, ...svgProps }: SvgProps & { width?: number }) {
  return (
    <Svg width={width} height={(270 * width) / 264} viewBox="0 0 264 270" fill="none" {...svgProps}>
      <Shapes />
    </Svg>
  );
}
