import { useRef } from 'react';
import type { View } from 'react-native';
import { isHoveredOrFocused } from './isHoveredOrFocused';

/** Detects whether the user touches a view, hovers over it with the mouse or has the keyboard focus in it. */
export function useInteractionTracker() {
  const viewRef = useRef<View>(null);
  const isTouchedRef = useRef(false);
  const lastInteractionTime = useRef(Number.NEGATIVE_INFINITY);
  const saveInteractionTime = () => {
    lastInteractionTime.current = performance.now();
  };
  return {
    viewProps: { ref: viewRef, onPointerLeave: saveInteractionTime, onBlur: saveInteractionTime },
    setIsTouching(isTouching: boolean) {
      isTouchedRef.current = isTouching;
      saveInteractionTime();
    },
    /** Milliseconds since the last interaction ended, or 0 during an interaction. */
    getMsSinceLastInteraction: () =>
      isTouchedRef.current || isHoveredOrFocused(viewRef.current)
        ? 0
        : performance.now() - lastInteractionTime.current,
  };
}

export type InteractionTracker = ReturnType<typeof useInteractionTracker>;
