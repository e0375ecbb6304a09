/*
 * Draws a bordered green circle with a smaller dot on top, placed absolutely within its parent.
 * When online, the dot is translucent green and pulses; when offline, it is opaque, grey and
 * still. The pulse runs as declarative Reanimated styles, so no state or timers are involved. In
 * `pulse`, the second delay of 700 ms equals the first delay of 200 plus the duration of 500, so
 * these values must change together.
 */
import { useReducedMotion } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PixelRatio, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';
import { useTheme } from '../theme/useTheme';

type Props = { top?: number; right?: number; left?: number; isOnline?: boolean };

/** A dot on a profile picture that shows whether the person is online. */
export const OnlineBadge = (props: Props) => <ConfigurableOnlineBadge {...props} />;

/** `OnlineBadge` with more options: its size and a slower animation. */
export function ConfigurableOnlineBadge({
  top = 0,
  right = 0,
  left,
  isOnline = true,
  size = 16,
  hasSlowAnimation = false,
}: Props & { size?: number; hasSlowAnimation?: boolean }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  // The hook stands first because `&&` would skip it for an offline person if the order were
  // reversed, and hooks must run on every render.
  const isAnimated = !useReducedMotion() && isOnline;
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
          isAnimated && (hasSlowAnimation ? subtlePulse : pulse),
        ]}
      />
    </View>
  );
}

/**
 * At the default badge size, the border leaves 16 - 2 * 3 = 10 inside, so a dot of about 12 covers
 * the green centre when offline.
 */
const DOT_SIZE = PixelRatio.roundToNearestPixel(12);

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderRadius: 8,
  },
  dot: { width: DOT_SIZE, height: DOT_SIZE, borderRadius: DOT_SIZE / 2 },
});

const scaleTo = (scale: number) => ({ transform: [{ scale }] });

// Two animations in sequence: the dot grows once, then it shrinks and grows repeatedly.
const pulse: CSSAnimationProperties<ViewStyle> = {
  animationName: [
    { from: scaleTo(0.25), to: scaleTo(1.25) },
    { from: scaleTo(1.25), to: scaleTo(0.5) },
  ],
  animationDelay: [200, 700],
  animationDuration: 500,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: [1, 'infinite'],
  animationDirection: ['normal', 'alternate'],
  animationFillMode: ['both', 'none'],
};

/**
 * One cycle grows the dot for about 1000 of its 1800 ms and shrinks it for the rest. It ends at
 * the scale where it began, so repeats don't jump. The fill mode "backwards" applies the scale of
 * 0.25 during the delay too; otherwise the dot would first appear at full size.
 */
const subtlePulse: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: scaleTo(0.25), '55.5%': scaleTo(1), to: scaleTo(0.25) },
  animationDelay: 200,
  animationDuration: 1800,
  animationTimingFunction: 'ease-in-out',
  animationIterationCount: 'infinite',
  animationFillMode: 'backwards',
};
