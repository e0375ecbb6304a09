import { startTransition, useEffect, useState } from 'react';

/** During this time, only the visible part of a new screen is rendered and loaded. */
const DEFAULT_DELAY_MS = 500;

/**
 * Returns `false` at first and `true` after a delay. Use it to postpone content that isn't visible yet, so that the
 * visible part of the screen appears sooner.
 */
export function useIsDelayOver(delayMs = DEFAULT_DELAY_MS) {
  const [isDelayOver, setIsDelayOver] = useState(false);
  useEffect(() => {
    // A transition can be interrupted: React handles presses and scrolling first.
    const timer = setTimeout(() => startTransition(() => setIsDelayOver(true)), delayMs);
    return () => clearTimeout(timer);
  }, [delayMs]);
  return isDelayOver;
}
