import { useReducedMotion } from '@mirvela/core';
import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AnimatedCollapsibleProps } from './animatedCollapsibleProps';
import { useTransitionEnd } from './useTransitionEnd';

/** Grows to the height of its content and follows that from then on. Closed, it can't be reached. */
export function AnimatedCollapsible({ testID, children, ...props }: AnimatedCollapsibleProps) {
  const { isOpen, animateOnMount = false, duration, delay = 0 } = props;
  const still = useReducedMotion();
  const box = useRef<View>(null);
  const wasOpen = useRef(isOpen && !animateOnMount);
  const last = useRef<Animation>(undefined);

  const move = useEffectEvent(() => {
    const element = box.current as unknown as HTMLElement;
    element.inert = !isOpen;
    if (wasOpen.current === isOpen) return;
    wasOpen.current = isOpen;
    if (still || !element.animate) return;
    const full = element.scrollHeight;
    const now = last.current?.playState === 'running' ? element.offsetHeight : isOpen ? 0 : full;
    last.current?.cancel();
    const at = (height: number) => ({ height: `${height}px`, visibility: 'visible' });
    last.current = element.animate([at(now), at(isOpen ? full : 0)], {
      duration,
      delay,
      easing: 'cubic-bezier(0.33, 1, 0.68, 1)',
      fill: 'backwards',
    });
  });
  useLayoutEffect(() => move(), [isOpen]);
  useTransitionEnd(props);

  return (
    <View ref={box} testID={testID} style={[styles.box, !isOpen && styles.closed]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', overflow: 'hidden' },
  closed: { height: 0, visibility: 'hidden' } as object,
});
