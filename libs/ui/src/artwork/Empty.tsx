import Svg from 'react-native-svg';
import { createLazyDrawing } from './createLazyDrawing';

const Shapes = createLazyDrawing('Empty');

/** Illustration for empty lists. Its grey colours work in the light and the dark theme. */
export function Empty({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 180 180" fill="none">
      <Shapes />
    </Svg>
  );
}
