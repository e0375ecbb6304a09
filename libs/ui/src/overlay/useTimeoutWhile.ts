import { useEffect, useEffectEvent } from 'react';

/** Calls back when something has gone on for its time, moving or not. */
export function useTimeoutWhile(goesOn: boolean, duration: number, ended: () => void) {
  const end = useEffectEvent(ended);
  useEffect(() => {
    if (!goesOn) return;
    const timer = setTimeout(() => end(), duration);
    return () => clearTimeout(timer);
  }, [goesOn, duration]);
}
