import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PixelRatio, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useTheme } from '../theme/useTheme';

type Props = { top?: number; right?: number; left?: number; isOnline?: boolean };

/** Lies over a picture and says whether its owner is there. */
export const OnlineBadge = (props: Props) => <OnlineIndicator {...props} />;

/** The badge in other sizes, and breathing in place of beating. */
export function OnlineIndicator({
  top = 0,
  right = 0,
  left,
  isOnline = true,
  size = 16,
  isSubtle = false,
}: Props & { size?: number; isSubtle?: boolean }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const pulses = !useReducedMotion() && isOnline;
  const green = tokens.SEMANTIC.SUCCESS.REGULAR;
  return (
    <View
      role="img"
      aria-label={t(isOnline ? 'ONLINE' : 'OFFLINE')}
      style={[
        styles.badge,
        {
          top,
          right,
          left,
          width: size,
          height: size,
          borderColor: tokens.BACKGROUND.WHITE,
          backgroundColor: green,
        },
      ]}
    >
      <Animated.View
        style={[
          styles.dot,
          isOnline ? { backgroundColor: green, opacity: 0.4 } : { backgroundColor: tokens.DEACTIVE.REGULAR },
          pulses && (isSubtle ? breath : pulse),
        ]}
      />
    </View>
  );
}

const SIDE = PixelRatio.roundToNearestPixel(12);

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderRadius: 8,
  },
  dot: { width: SIDE, height: SIDE, borderRadius: SIDE / 2 },
});

const scale = (size: number) => ({ transform: [{ scale: size }] });

// It grows once from its small start, then goes to and fro.
const pulse: CSSAnimationProperties<ViewStyle> = {
  animationName: [
    { from: scale(0.25), to: scale(1.25) },
    { from: scale(1.25), to: scale(0.5) },
  ],
  animationDelay: [200, 700],
  animationDuration: 500,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: [1, 'infinite'],
  animationDirection: ['normal', 'alternate'],
  animationFillMode: ['both', 'none'],
};

const breath: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: scale(0.25), '55.5%': scale(1), to: scale(0.25) },
  animationDelay: 200,
  animationDuration: 1800,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
  animationFillMode: 'backwards',
};
