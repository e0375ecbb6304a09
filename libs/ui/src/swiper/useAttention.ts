import { useRef } from 'react';
import type { View } from 'react-native';
import { isAttended } from './attention';

/** Knows whether a finger, the mouse or the focus rests on a view. */
export function useAttention() {
  const view = useRef<View>(null);
  const isDown = useRef(false);
  const left = useRef(Number.NEGATIVE_INFINITY);
  const leave = () => {
    left.current = performance.now();
  };
  return {
    props: { ref: view, onPointerLeave: leave, onBlur: leave },
    touch(down: boolean) {
      isDown.current = down;
      leave();
    },
    /** Milliseconds since the last one left; 0 while one is there. */
    freeFor: () => (isDown.current || isAttended(view.current) ? 0 : performance.now() - left.current),
  };
}

export type Attention = ReturnType<typeof useAttention>;
