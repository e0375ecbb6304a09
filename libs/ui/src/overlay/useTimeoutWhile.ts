import { useEffect, useEffectEvent } from 'react';

/** Calls `onTimeout` once `isActive` has been true for `duration` milliseconds without a break. */
export function useTimeoutWhile(isActive: boolean, duration: number, onTimeout: () => void) {
  const handleTimeout = useEffectEvent(onTimeout);
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(() => handleTimeout(), duration);
    return () => clearTimeout(timer);
  }, [isActive, duration]);
}
