import { useLayoutEffect, useState } from 'react';
import { type FocusTarget, focusTargets, restoreFocus } from './focusRecovery';

/** Stands in a screen. When that goes, what opened it gets the focus back. */
export function RestoreFocusOnUnmount() {
  const [opener] = useState<FocusTarget>(() => ({ element: document.activeElement }));
  useLayoutEffect(() => {
    focusTargets.add(opener);
    return () =>
      queueMicrotask(() => {
        // A field would open the keyboard of her phone.
        const isWanted = !opener.element?.matches('body, input, textarea');
        if (isWanted && document.activeElement === document.body) restoreFocus(opener);
        focusTargets.delete(opener);
      });
  }, [opener]);
  return null;
}
