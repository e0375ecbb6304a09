/*
 * Draws an SVG icon filled with a diagonal gradient of two theme colours, or with one flat colour
 * if it is inactive.
 */
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useId } from 'react';
import Svg, { LinearGradient, Path, Stop } from 'react-native-svg';

/** Paper plane that points to the left. It is grey while there is nothing to send. */
export function SendIcon({ isActive }: { isActive: boolean }) {
  const { CYCLE, DEACTIVE, PRIMARY } = useTheme().tokens;
  // Unique for each icon: on the web, SVG ids apply to the whole page, and `url(#…)` could pick
  // another icon's gradient.
  const gradientId = useId();
  return (
    <Svg width={26} height={26} viewBox="0 0 24 24">
      <LinearGradient id={gradientId} x1="0" y1="0" x2="1" y2="1">
        <Stop offset="0" stopColor={CYCLE.PERIOD.REGULAR} />
        <Stop offset="1" stopColor={PRIMARY.REGULAR} />
      </LinearGradient>
      <Path
        d="M2.6 11 20 3.3c.9-.4 1.8.5 1.4 1.4L18.6 11H12a1 1 0 0 0 0 2h6.6l2.8 6.3c.4.9-.5 1.8-1.4 1.4L2.6 13c-.8-.4-.8-1.6 0-2z"
        fill={isActive ? `url(#${gradientId})` : DEACTIVE.REGULAR}
      />
    </Svg>
  );
}
