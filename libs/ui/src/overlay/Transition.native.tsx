import { useReducedMotion } from '@mirvela/core';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { TRANSITION_DURATION_MS, type TransitionProps } from './transitionProps';

/** Animates its children in and out. If interrupted, the next animation starts from the current position. */
export function Transition({
  isVisible,
  hiddenStyle,
  duration = TRANSITION_DURATION_MS,
  style,
  children,
}: TransitionProps) {
  const prefersReducedMotion = useReducedMotion();
  const progress = useSharedValue(0);
  const { opacity = 1, translateX = '0%', translateY = 0, scale = 1 } = hiddenStyle;

  useEffect(() => {
    progress.set(prefersReducedMotion ? Number(isVisible) : withTiming(Number(isVisible), { duration }));
  }, [isVisible, prefersReducedMotion, duration, progress]);

  const animatedStyle = useAnimatedStyle(() => {
    const hiddenFraction = 1 - progress.get();
    const reduceOffset = (percentage: string) =>
      `${Number.parseFloat(percentage) * hiddenFraction}%` as const;
    const y = typeof translateY === 'number' ? translateY * hiddenFraction : reduceOffset(translateY);
    return {
      opacity: 1 - (1 - opacity) * hiddenFraction,
      transform: [
        { translateX: reduceOffset(translateX) },
        { translateY: y },
        { scale: 1 - (1 - scale) * hiddenFraction },
      ],
    };
  });

  return (
    <Animated.View style={[style, animatedStyle, prefersReducedMotion && !isVisible && styles.hidden]}>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ hidden: { display: 'none' } });
