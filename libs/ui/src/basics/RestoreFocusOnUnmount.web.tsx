import { useLayoutEffect, useState } from 'react';
import { type FocusTarget, restoreFocus, trackedFocusTargets } from './focusRecovery';

/** Rendered inside a screen. When the screen closes, the element that opened it gets the keyboard focus back. */
export function RestoreFocusOnUnmount() {
  const [previousFocusTarget] = useState<FocusTarget>(() => ({ element: document.activeElement }));
  useLayoutEffect(() => {
    trackedFocusTargets.add(previousFocusTarget);
    return () =>
      queueMicrotask(() => {
        // Don't focus a text field: on phones this would open the on-screen keyboard.
        const canRestore = !previousFocusTarget.element?.matches('body, input, textarea');
        if (canRestore && document.activeElement === document.body) restoreFocus(previousFocusTarget);
        trackedFocusTargets.delete(previousFocusTarget);
      });
  }, [previousFocusTarget]);
  return null;
}
