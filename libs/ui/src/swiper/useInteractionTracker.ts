import { useRef } from 'react';
import type { View } from 'react-native';
import { isHoveredOrFocused } from './isHoveredOrFocused';

/** Detects whether the user touches a view, hovers over it with the mouse or has the keyboard focus in it. */
export function useInteractionTracker() {
  const viewRef = useRef<View>(null);
  const isTouchedRef = useRef(false);
  const lastInteractionEndTime = useRef(Number.NEGATIVE_INFINITY);
  const saveInteractionEnd = () => {
    lastInteractionEndTime.current = performance.now();
  };
  return {
    viewProps: { ref: viewRef, onPointerLeave: saveInteractionEnd, onBlur: saveInteractionEnd },
    setIsTouching(isTouching: boolean) {
      isTouchedRef.current = isTouching;
      saveInteractionEnd();
    },
    /** Milliseconds since the last interaction ended, or 0 during an interaction. */
    getIdleMs: () =>
      isTouchedRef.current || isHoveredOrFocused(viewRef.current)
        ? 0
        : performance.now() - lastInteractionEndTime.current,
  };
}

export type InteractionTracker = ReturnType<typeof useInteractionTracker>;
