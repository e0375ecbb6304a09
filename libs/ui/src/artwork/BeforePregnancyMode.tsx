import Svg, { Path } from 'react-native-svg';
import type { CanvasProps } from './canvas';

export function BeforePregnancyMode({ width = 160, ...rest }: CanvasProps & { width?: number }) {
  return (
    <Svg width={width} height={width} viewBox="0 0 160 160" fill="none" {...rest}>
      <Path d="M0 0h160v160H0z" fill="#FFC0FF" />
    </Svg>
  );
}
