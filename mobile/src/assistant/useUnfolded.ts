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
  const wasOpen = useRef(isOpen && !startsClosed);
  const time = useEffectEvent(() => (still ? 0 : delay + duration));
  const end = useEffectEvent(() => onEnd?.(isOpen));
  useEffect(() => {
    if (wasOpen.current === isOpen) return;
    const ending = setTimeout(() => {
      wasOpen.current = isOpen;
      end();
    }, time());
    return () => clearTimeout(ending);
  }, [isOpen]);
}
