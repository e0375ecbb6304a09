import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { useTheme } from '../theme/useTheme';

type Props = {
  /** The side of its square. The drawing keeps to the middle half. */
  size?: number;
  /** The drawing fills the square, as an icon does. */
  noPadding?: boolean;
  /** The colour for a coloured ground unless given: plain pages need `PRIMARY.REGULAR`. */
  color?: string;
};

export function Spinner({ size = 80, noPadding = false, color }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const stroke = color ?? tokens.BACKGROUND.WHITE;
  return (
    <Animated.View
      role="progressbar"
      aria-label={t('LOADING')}
      style={[{ width: size, height: size }, useReducedMotion() ? fading : turning]}
    >
      <Svg width={size} height={size} viewBox={noPadding ? '16 16 32 32' : '0 0 64 64'} fill="none">
        <Circle cx={32} cy={32} r={RADIUS} stroke={stroke} strokeWidth={3.5} strokeOpacity={0.2} />
        <Circle
          cx={32}
          cy={32}
          r={RADIUS}
          stroke={stroke}
          strokeWidth={3.5}
          strokeLinecap="round"
          strokeDasharray={[ROUND * 0.3, ROUND * 0.7]}
        />
      </Svg>
    </Animated.View>
  );
}

const RADIUS = 12;
const ROUND = 2 * Math.PI * RADIUS;

const turning: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: 900,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
};

// A still loader looks frozen.
const fading: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.3 } },
  animationDuration: 900,
  animationTimingFunction: 'ease-in-out',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
};
