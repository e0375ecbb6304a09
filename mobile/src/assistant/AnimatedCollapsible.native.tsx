import { useReducedMotion } from '@mirvela/core';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import type { AnimatedCollapsibleProps } from './animatedCollapsibleProps';
import { useAnimationEnd } from './useAnimationEnd';

/** Animates its height when it opens or closes. While it is closed, screen readers can't reach its content. */
export function AnimatedCollapsible({
  testID,
  children,
  onAnimationEnd,
  ...props
}: AnimatedCollapsibleProps) {
  const { isOpen, animateOnMount = false, durationMs, delayMs = 0 } = props;
  const prefersReducedMotion = useReducedMotion();
  const contentRef = useRef<View>(null);
  const wasOpenRef = useRef(isOpen && !animateOnMount);
  const height = useSharedValue<number | 'auto'>(isOpen && !animateOnMount ? 'auto' : 0);

  const animateHeight = useEffectEvent(() => {
    if (wasOpenRef.current === isOpen) return;
    wasOpenRef.current = isOpen;
    const { offsetHeight: contentHeight = 0 } = contentRef.current as unknown as { offsetHeight?: number };
    const targetHeight = isOpen ? contentHeight : 0;
    if (height.get() === 'auto') height.set(contentHeight);
    height.set(
      prefersReducedMotion
        ? targetHeight
        : withDelay(
            delayMs,
            withTiming(targetHeight, { duration: durationMs, easing: Easing.out(Easing.cubic) }),
          ),
    );
  });
  useLayoutEffect(() => animateHeight(), [isOpen]);
  useAnimationEnd({
    ...props,
    onAnimationEnd(isOpenNow) {
      height.set(isOpenNow ? 'auto' : 0);
      onAnimationEnd?.(isOpenNow);
    },
  });

  const animatedStyle = useAnimatedStyle(() => ({ height: height.get() }));
  return (
    <Animated.View
      testID={testID}
      aria-hidden={!isOpen}
      importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
      style={[styles.container, animatedStyle, { pointerEvents: isOpen ? 'auto' : 'none' }]}
    >
      <View ref={contentRef} style={styles.content}>
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%', overflow: 'hidden' },
  // Without this, the content would shrink with its container, and its full height couldn't be measured.
  content: { flexShrink: 0 },
});
