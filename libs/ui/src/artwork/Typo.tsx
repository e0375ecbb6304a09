import Svg, { Path } from 'react-native-svg';
import { APP_NAME_PATHS, BRAND_COLOR } from './brand';
import type { SvgProps } from './svgProps';

/**
 * The typographic logo: the app's name "میرولا" as a picture. It consists of shapes instead of text, so it needs no
 * font.
 */
export function Typo({
  size = 70,
  color = BRAND_COLOR,
  ...svgProps
}: SvgProps & { size?: number; color?: string }) {
  return (
    <Svg width={size} height={(25 * size) / 70} fill="none" {...svgProps} viewBox="0 0 70 25">
      {APP_NAME_PATHS.map((shape) => (
        <Path key={shape} d={shape} fill={color} />
      ))}
    </Svg>
  );
}
