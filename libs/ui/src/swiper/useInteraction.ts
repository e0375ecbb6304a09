import { useRef } from 'react';
import type { View } from 'react-native';
import { isHoveredOrFocused } from './isHoveredOrFocused';

/** Knows whether a finger, the mouse or the focus rests on a view. */
export function useInteraction() {
  const view = useRef<View>(null);
  const isDown = useRef(false);
  const left = useRef(Number.NEGATIVE_INFINITY);
  const leave = () => {
    left.current = performance.now();
  };
  return {
    props: { ref: view, onPointerLeave: leave, onBlur: leave },
    setTouched(down: boolean) {
      isDown.current = down;
      leave();
    },
    /** Milliseconds since the last one left; 0 while one is there. */
    getIdleTime: () =>
      isDown.current || isHoveredOrFocused(view.current) ? 0 : performance.now() - left.current,
  };
}

export type Interaction = ReturnType<typeof useInteraction>;
