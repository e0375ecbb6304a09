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
  /** `isOpen` after the last animation. Undefined during an animation, because reversing it must be reported, too. */
  const lastEndStateRef = useRef<boolean | undefined>(isOpen && !animateOnMount);
  const getTotalMs = useEffectEvent(() => (prefersReducedMotion ? 0 : delayMs + durationMs));
  const notifyAnimationEnd = useEffectEvent(() => onAnimationEnd?.(isOpen));
  useEffect(() => {
    if (lastEndStateRef.current === isOpen) return;
    lastEndStateRef.current = undefined;
    const timeout = setTimeout(() => {
      lastEndStateRef.current = isOpen;
      notifyAnimationEnd();
    }, getTotalMs());
    return () => clearTimeout(timeout);
  }, [isOpen]);
}
