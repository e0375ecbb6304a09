import { Path, Svg } from 'react-native-svg';
import { LOGO_PATH } from '../artwork/brand';
import type { IconComponent } from './iconTypes';

/** The app's logo as a square icon. The viewBox is larger than the logo, so that its outline isn't cut off. */
export const logoIcon: IconComponent = ({
  size,
  fill,
  defaultStroke,
  stroke = defaultStroke,
  strokeWidth = 2,
}) => (
  <Svg width={size} height={size} viewBox="-1.5 -3 38 38" fill="none">
    <Path
      d={LOGO_PATH}
      fill={fill}
      stroke={fill === 'transparent' ? stroke : 'none'}
      strokeWidth={strokeWidth}
    />
  </Svg>
);
