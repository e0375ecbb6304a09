import { Path, Svg } from 'react-native-svg';
import { MARK } from '../artwork/brand';
import type { Drawing } from './drawing';

/** The brand mark as an icon: on a square, with room for the line that draws it without a fill. */
export const mark: Drawing = ({ size, fill, color, stroke = color, strokeWidth = 2 }) => (
  <Svg width={size} height={size} viewBox="-1.5 -3 38 38" fill="none">
    <Path d={MARK} fill={fill} stroke={fill === 'transparent' ? stroke : 'none'} strokeWidth={strokeWidth} />
  </Svg>
);
