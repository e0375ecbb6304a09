import { useEffect, useState } from 'react';

const TRANSITION_MS = 100;

/** Returns false while a screen opens. Search screens wait for this before they send their first request. */
export function useHasOpeningTransitionEnded() {
  const [hasEnded, setHasEnded] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setHasEnded, TRANSITION_MS, true);
    return () => clearTimeout(timer);
  }, []);
  return hasEnded;
}
