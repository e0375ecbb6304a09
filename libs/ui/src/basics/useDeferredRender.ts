import { startTransition, useEffect, useState } from 'react';

/** Until then the first window has the processor and the line to itself. */
const CALM = 500;

/** Whether a moment has passed since the first drawing: what she doesn't see yet, or may never open, comes then. */
export function useDeferredRender(wait = CALM) {
  const [isCalm, setCalm] = useState(false);
  useEffect(() => {
    // A press or a scroll goes before it.
    const timer = setTimeout(() => startTransition(() => setCalm(true)), wait);
    return () => clearTimeout(timer);
  }, [wait]);
  return isCalm;
}
