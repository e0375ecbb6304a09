/*
 * Draws a bar of the track's full width and shifts it to the right by the share that is still
 * missing. The parent must clip its overflow, or the shifted part would be visible beside the
 * track.
 */
import { useReducedMotion } from '@mirvela/core';
import { StyleSheet, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';

type Props = { percent: number; color: string; animateOnMount?: boolean };

/** Fills a track from the right. It moves the bar instead of changing its width, because `transform` needs no layout. */
export function ProgressFill({ percent, color, animateOnMount = false }: Props) {
  // With reduced motion, both the transition and the mount animation are left out, and the bar
  // jumps to its new place.
  const isAnimated = !useReducedMotion();
  // At 30 percent, the bar moves by 70 percent of its own width, so 30 percent stays visible at
  // the right. Clamping turns 130 into no shift and -10 into a hidden bar.
  const hiddenPercent = 100 - Math.min(100, Math.max(0, percent));
  return (
    <Animated.View
      style={[
        styles.bar,
        { backgroundColor: color, transform: [{ translateX: `${hiddenPercent}%` }] },
        isAnimated && styles.animatedChanges,
        isAnimated && animateOnMount && mountAnimation,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', height: 5, borderRadius: 10 },
  animatedChanges: {
    transitionProperty: 'transform',
    transitionDuration: 300,
    transitionTimingFunction: 'ease-in-out',
  } as object,
});

/**
 * Without a `to` frame, the animation ends at the element's own `transform`. That's why one
 * constant works for every percentage.
 */
const mountAnimation: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { transform: [{ translateX: '100%' }] } },
  animationDuration: 300,
  animationTimingFunction: 'ease-in-out',
};
