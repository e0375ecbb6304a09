import { useEffect, useEffectEvent } from 'react';

/** Calls `onTimeout` once `isActive` has been true for `durationMs` milliseconds without a break. */
export function useTimeoutWhile(isActive: boolean, durationMs: number, onTimeout: () => void) {
  const handleTimeout = useEffectEvent(onTimeout);
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(() => handleTimeout(), durationMs);
    return () => clearTimeout(timer);
  }, [isActive, durationMs]);
}
