import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { AnimatedCollapsibleProps } from './animatedCollapsibleProps';

/** Calls `onAnimationEnd` after a timer, because the animations themselves pause while the app is in the background. */
export function useAnimationEnd({
  isOpen,
  animateOnMount,
  durationMs,
  delayMs = 0,
  onAnimationEnd,
}: Omit<AnimatedCollapsibleProps, 'children' | 'testID'>) {
  const prefersReducedMotion = useReducedMotion();
  /**
   * Value of `isOpen` when the last animation ended. It is undefined during an animation, so that changing `isOpen`
   * back also starts a new timer, which then calls `onAnimationEnd`.
   */
  const isOpenAtLastAnimationEndRef = useRef<boolean | undefined>(isOpen && !animateOnMount);
  const getAnimationMs = useEffectEvent(() => (prefersReducedMotion ? 0 : delayMs + durationMs));
  const notifyAnimationEnd = useEffectEvent(() => onAnimationEnd?.(isOpen));
  useEffect(() => {
    if (isOpenAtLastAnimationEndRef.current === isOpen) return;
    isOpenAtLastAnimationEndRef.current = undefined;
    const timeout = setTimeout(() => {
      isOpenAtLastAnimationEndRef.current = isOpen;
      notifyAnimationEnd();
    }, getAnimationMs());
    return () => clearTimeout(timeout);
  }, [isOpen]);
}
