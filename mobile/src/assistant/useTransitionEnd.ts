import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { AnimatedCollapsibleProps } from './animatedCollapsibleProps';

/** Calls back when a movement has had its time. Animations themselves rest while the app is out of sight. */
export function useTransitionEnd({
  isOpen,
  animateOnMount,
  duration,
  delay = 0,
  onEnd,
}: Omit<AnimatedCollapsibleProps, 'children' | 'testID'>) {
  const still = useReducedMotion();
  /** How the last movement ended. Nothing while one is under way: what cuts it short ends in its place. */
  const ended = useRef<boolean | undefined>(isOpen && !animateOnMount);
  const time = useEffectEvent(() => (still ? 0 : delay + duration));
  const end = useEffectEvent(() => onEnd?.(isOpen));
  useEffect(() => {
    if (ended.current === isOpen) return;
    ended.current = undefined;
    const ending = setTimeout(() => {
      ended.current = isOpen;
      end();
    }, time());
    return () => clearTimeout(ending);
  }, [isOpen]);
}
