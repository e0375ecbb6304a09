import { useReducedMotion } from '@mirvela/core';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { MOVEMENT, type MovementProps } from './layerProps';

/** Moves its content in and out, from wherever it stands at the moment. */
export function Movement({ shown, away, duration = MOVEMENT, style, children }: MovementProps) {
  const still = useReducedMotion();
  const progress = useSharedValue(0);
  const { opacity = 1, translateY = 0, scale = 1 } = away;

  useEffect(() => {
    progress.set(still ? Number(shown) : withTiming(Number(shown), { duration }));
  }, [shown, still, duration, progress]);

  const moving = useAnimatedStyle(() => {
    const left = 1 - progress.get();
    const y =
      typeof translateY === 'number'
        ? translateY * left
        : (`${Number.parseFloat(translateY) * left}%` as const);
    return {
      opacity: 1 - (1 - opacity) * left,
      transform: [{ translateY: y }, { scale: 1 - (1 - scale) * left }],
    };
  });

  return <Animated.View style={[style, moving, still && !shown && styles.gone]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ gone: { display: 'none' } });
