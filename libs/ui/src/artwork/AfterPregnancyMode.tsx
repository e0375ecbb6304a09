import Svg from 'react-native-svg';
import { createLazyDrawing } from './createLazyDrawing';
import type { SvgProps } from './svgProps';

const Shapes = createLazyDrawing('AfterPregnancyMode');

/** Illustration for the message that pregnancy mode has been turned on. */
export function AfterPregnancyMode({ width = 160, ...svgProps }: SvgProps & { width?: number }) {
  return (
    <Svg width={width} height={width} viewBox="0 0 160 160" fill="none" {...svgProps}>
      <Shapes />
    </Svg>
  );
}
