import { useRef } from 'react';
import type { View } from 'react-native';
import { isHoveredOrFocused } from './isHoveredOrFocused';

/** Detects whether the user touches a view, hovers over it with the mouse or has the keyboard focus in it. */
export function useInteraction() {
  const viewRef = useRef<View>(null);
  const isTouched = useRef(false);
  const lastInteractionEnd = useRef(Number.NEGATIVE_INFINITY);
  const saveInteractionEnd = () => {
    lastInteractionEnd.current = performance.now();
  };
  return {
    viewProps: { ref: viewRef, onPointerLeave: saveInteractionEnd, onBlur: saveInteractionEnd },
    setTouched(isTouching: boolean) {
      isTouched.current = isTouching;
      saveInteractionEnd();
    },
    /** Milliseconds since the last interaction ended, or 0 during an interaction. */
    getIdleMs: () =>
      isTouched.current || isHoveredOrFocused(viewRef.current)
        ? 0
        : performance.now() - lastInteractionEnd.current,
  };
}

export type Interaction = ReturnType<typeof useInteraction>;
