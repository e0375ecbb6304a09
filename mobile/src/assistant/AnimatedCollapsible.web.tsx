import { useReducedMotion } from '@mirvela/core';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnimatedCollapsibleProps } from './animatedCollapsibleProps';
import { useAnimationEnd } from './useAnimationEnd';

/** Animates its height when it opens or closes. While it is closed, its content can't be focused or read out. */
export function AnimatedCollapsible({ testID, children, ...props }: AnimatedCollapsibleProps) {
  const { isOpen, animateOnMount = false, durationMs, delayMs = 0 } = props;
  const prefersReducedMotion = useReducedMotion();
  const containerRef = useRef<View>(null);
  const wasOpenRef = useRef(isOpen && !animateOnMount);
  const animationRef = useRef<Animation>(undefined);

  const animateHeight = useEffectEvent(() => {
    const element = containerRef.current as unknown as HTMLElement;
    element.inert = !isOpen;
    if (wasOpenRef.current === isOpen) return;
    wasOpenRef.current = isOpen;
    if (prefersReducedMotion || !element.animate) return;
    const contentHeight = element.scrollHeight;
    const startHeight =
      animationRef.current?.playState === 'running' ? element.offsetHeight : isOpen ? 0 : contentHeight;
    animationRef.current?.cancel();
    const toKeyframe = (height: number) => ({ height: `${height}px`, visibility: 'visible' });
    animationRef.current = element.animate(
      [toKeyframe(startHeight), toKeyframe(isOpen ? contentHeight : 0)],
      {
        duration: durationMs,
        delay: delayMs,
        easing: 'cubic-bezier(0.33, 1, 0.68, 1)',
        fill: 'backwards',
      },
    );
  });
  useLayoutEffect(() => animateHeight(), [isOpen]);
  useAnimationEnd(props);

  return (
    <View ref={containerRef} testID={testID} style={[styles.container, !isOpen && styles.closed]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%', overflow: 'hidden' },
  closed: { height: 0, visibility: 'hidden' } as object,
});
