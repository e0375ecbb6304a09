import { useReducedMotion } from '@mirvela/core';
import { StyleSheet, type ViewStyle } from 'react-native';
import Animated, { type CSSAnimationProperties } from 'react-native-reanimated';

type Props = { percent: number; color: string; animateOnMount?: boolean };

/** Fills a track from its right end. It is moved, not stretched, so that nothing is laid out again. */
export function ProgressFill({ percent, color, animateOnMount = false }: Props) {
  const moves = !useReducedMotion();
  const hidden = 100 - Math.min(100, Math.max(0, percent));
  return (
    <Animated.View
      style={[
        styles.bar,
        { backgroundColor: color, transform: [{ translateX: `${hidden}%` }] },
        moves && styles.follows,
        moves && animateOnMount && entry,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', height: 5, borderRadius: 10 },
  follows: {
    transitionProperty: 'transform',
    transitionDuration: 300,
    transitionTimingFunction: 'ease-in-out',
  } as object,
});

const entry: CSSAnimationProperties<ViewStyle> = {
  animationName: { from: { transform: [{ translateX: '100%' }] } },
  animationDuration: 300,
  animationTimingFunction: 'ease-in-out',
};
