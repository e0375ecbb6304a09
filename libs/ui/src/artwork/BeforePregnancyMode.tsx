import Svg from 'react-native-svg';
import { createLazyDrawing } from './createLazyDrawing';
import type { SvgProps } from './svgProps';

const Shapes = createLazyDrawing('BeforePregnancyMode');

/** Illustration for the page on which the user can turn on pregnancy mode. */
export function BeforePregnancyMode({ width = 160, ...svgProps }: SvgProps & { width?: number }) {
  return (
    <Svg width={width} height={width} viewBox="0 0 160 160" fill="none" {...svgProps}>
      <Shapes />
    </Svg>
  );
}
