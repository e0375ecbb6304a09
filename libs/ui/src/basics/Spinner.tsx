import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { useTheme } from '../theme/useTheme';

type Props = {
  /** Width and height of the box. The circle fills only about half of it, unless `hasNoMargin` is set. */
  size?: number;
  /** Enlarges the circle to fill the whole box, like an icon. */
  hasNoMargin?: boolean;
  /** Defaults to white, for coloured backgrounds. On plain pages pass `PRIMARY.REGULAR`. */
  color?: string;
};

export function Spinner({ size = 80, hasNoMargin = false, color }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const stroke = color ?? tokens.BACKGROUND.WHITE;
  return (
    <Animated.View
      role="progressbar"
      aria-label={t('LOADING')}
      style={[{ width: size, height: size }, useReducedMotion() ? fadingAnimation : rotationAnimation]}
    >
      <Svg width={size} height={size} viewBox={hasNoMargin ? '16 16 32 32' : '0 0 64 64'} fill="none">
        <Circle cx={32} cy={32} r={RADIUS} stroke={stroke} strokeWidth={3.5} strokeOpacity={0.2} />
        <Circle
          cx={32}
          cy={32}
          r={RADIUS}
          stroke={stroke}
          strokeWidth={3.5}
          strokeLinecap="round"
          strokeDasharray={[CIRCUMFERENCE * 0.3, CIRCUMFERENCE * 0.7]}
        />
      </Svg>
    </Animated.View>
  );
}

const RADIUS = 12;
const CIRCUMFERENCE = 2 * Math.PI * RADIUS;

const rotationAnimation: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { transform: [{ rotate: '0deg' }] }, to: { transform: [{ rotate: '360deg' }] } },
  animationDuration: 900,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
};

// Replaces the rotation for users who prefer reduced motion. A spinner without any animation would look frozen.
const fadingAnimation: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0.3 } },
  animationDuration: 900,
  animationTimingFunction: 'ease-in-out',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
};
