import { useReducedMotion } from '@mirvela/core';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { TRANSITION_DURATION, type TransitionProps } from './transitionProps';

/** Moves its content in and out, from wherever it stands at the moment. */
export function Transition({
  isVisible,
  hiddenStyle,
  duration = TRANSITION_DURATION,
  style,
  children,
}: TransitionProps) {
  const still = useReducedMotion();
  const progress = useSharedValue(0);
  const { opacity = 1, translateY = 0, scale = 1 } = hiddenStyle;

  useEffect(() => {
    progress.set(still ? Number(isVisible) : withTiming(Number(isVisible), { duration }));
  }, [isVisible, still, duration, progress]);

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

  return (
    <Animated.View style={[style, moving, still && !isVisible && styles.gone]}>{children}</Animated.View>
  );
}

const styles = StyleSheet.create({ gone: { display: 'none' } });
