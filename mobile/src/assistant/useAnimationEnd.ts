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
   * Value of `isOpen` when the last animation ended. Undefined during an animation: if `isOpen` then changes back, the
   * end of the reversed animation must be reported, too.
   */
  const settledIsOpenRef = useRef<boolean | undefined>(isOpen && !animateOnMount);
  const getAnimationMs = useEffectEvent(() => (prefersReducedMotion ? 0 : delayMs + durationMs));
  const notifyAnimationEnd = useEffectEvent(() => onAnimationEnd?.(isOpen));
  useEffect(() => {
    if (settledIsOpenRef.current === isOpen) return;
    settledIsOpenRef.current = undefined;
    const timeout = setTimeout(() => {
      settledIsOpenRef.current = isOpen;
      notifyAnimationEnd();
    }, getAnimationMs());
    return () => clearTimeout(timeout);
  }, [isOpen]);
}
