import { useLayoutEffect, useState } from 'react';
import { type FocusTarget, focusTargets, restoreFocus } from './focusRecovery';

/** Rendered inside a screen. When the screen closes, the element that opened it gets the keyboard focus back. */
export function RestoreFocusOnUnmount() {
  const [opener] = useState<FocusTarget>(() => ({ element: document.activeElement }));
  useLayoutEffect(() => {
    focusTargets.add(opener);
    return () =>
      queueMicrotask(() => {
        // Don't focus a text field: on phones this would open the on-screen keyboard.
        const canRestore = !opener.element?.matches('body, input, textarea');
        if (canRestore && document.activeElement === document.body) restoreFocus(opener);
        focusTargets.delete(opener);
      });
  }, [opener]);
  return null;
}
