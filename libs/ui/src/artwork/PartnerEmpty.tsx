import Svg from 'react-native-svg';
import { createLazyDrawing } from './createLazyDrawing';

const Shapes = createLazyDrawing('PartnerEmpty');

/** Illustration for empty lists in the partner's companion app. */
export function PartnerEmpty({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 125 100" fill="none">
      <Shapes />
    </Svg>
  );
}
