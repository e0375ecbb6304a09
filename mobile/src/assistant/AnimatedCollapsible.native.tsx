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
import { useTransitionEnd } from './useTransitionEnd';

/** Grows to the height of its content and follows that from then on. Closed, it can't be reached. */
export function AnimatedCollapsible({ testID, children, onEnd, ...props }: AnimatedCollapsibleProps) {
  const { isOpen, animateOnMount = false, duration, delay = 0 } = props;
  const still = useReducedMotion();
  const content = useRef<View>(null);
  const wasOpen = useRef(isOpen && !animateOnMount);
  const height = useSharedValue<number | 'auto'>(isOpen && !animateOnMount ? 'auto' : 0);

  const move = useEffectEvent(() => {
    if (wasOpen.current === isOpen) return;
    wasOpen.current = isOpen;
    const { offsetHeight: full = 0 } = content.current as unknown as { offsetHeight?: number };
    const target = isOpen ? full : 0;
    if (height.get() === 'auto') height.set(full);
    height.set(
      still ? target : withDelay(delay, withTiming(target, { duration, easing: Easing.out(Easing.cubic) })),
    );
  });
  useLayoutEffect(() => move(), [isOpen]);
  useTransitionEnd({
    ...props,
    onEnd(isOpenNow) {
      height.set(isOpenNow ? 'auto' : 0);
      onEnd?.(isOpenNow);
    },
  });

  const box = useAnimatedStyle(() => ({ height: height.get() }));
  return (
    <Animated.View
      testID={testID}
      aria-hidden={!isOpen}
      importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
      style={[styles.box, box, { pointerEvents: isOpen ? 'auto' : 'none' }]}
    >
      <View ref={content} style={styles.content}>
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', overflow: 'hidden' },
  // As high as it wants to be, however little of it shows.
  content: { flexShrink: 0 },
});
