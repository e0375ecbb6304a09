import { useLayoutEffect, useState } from 'react';
import { giveBack, type Holder, holders } from './focus';

/** Stands in a screen. When that goes, what opened it gets the focus back. */
export function ReturnedFocus() {
  const [opener] = useState<Holder>(() => ({ element: document.activeElement }));
  useLayoutEffect(() => {
    holders.add(opener);
    return () =>
      queueMicrotask(() => {
        // A field would open the keyboard of her phone.
        const isWanted = !opener.element?.matches('body, input, textarea');
        if (isWanted && document.activeElement === document.body) giveBack(opener);
        holders.delete(opener);
      });
  }, [opener]);
  return null;
}
