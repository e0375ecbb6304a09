import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { UnfoldProps } from './unfoldProps';

/** Calls back when a movement has had its time. Animations themselves rest while the app is out of sight. */
export function useUnfolded({
  isOpen,
  startsClosed,
  duration,
  delay = 0,
  onEnd,
}: Omit<UnfoldProps, 'children' | 'testID'>) {
  const still = useReducedMotion();
  /** How the last movement ended. Nothing while one is under way: what cuts it short ends in its place. */
  const ended = useRef<boolean | undefined>(isOpen && !startsClosed);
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
