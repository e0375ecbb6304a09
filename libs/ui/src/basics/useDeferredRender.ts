import { startTransition, useEffect, useState } from 'react';

/** Milliseconds in which the visible part of a new screen has the processor and the network to itself. */
const DEFAULT_DELAY_MS = 500;

/**
 * Returns `false` at first and `true` after a delay. Use it to postpone content that isn't visible yet, so that the
 * visible part of the screen appears sooner.
 */
export function useDeferredRender(delayMs = DEFAULT_DELAY_MS) {
  const [isDelayOver, setIsDelayOver] = useState(false);
  useEffect(() => {
    // A transition can be interrupted: React handles presses and scrolling first.
    const timer = setTimeout(() => startTransition(() => setIsDelayOver(true)), delayMs);
    return () => clearTimeout(timer);
  }, [delayMs]);
  return isDelayOver;
}
