import Svg, { Path } from 'react-native-svg';
import { BRAND_COLOR, LOGO_PATH } from './brand';
import type { SvgProps } from './svgProps';

/** The app's symbol, without the app's name. */
export function Logo({
  width = 35,
  color = BRAND_COLOR,
  ...svgProps
}: SvgProps & { width?: number; color?: string }) {
  return (
    <Svg width={width} height={(32 * width) / 35} viewBox="0 0 35 32" fill="none" {...svgProps}>
      <Path d={LOGO_PATH} fill={color} />
    </Svg>
  );
}
