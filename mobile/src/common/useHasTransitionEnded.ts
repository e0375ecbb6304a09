import { useEffect, useState } from 'react';

/** In milliseconds. */
const ENTRY = 100;

/** Whether a screen has had its time to come in. Before that it asks for nothing. */
export function useHasTransitionEnded() {
  const [hasEntered, setEntered] = useState(false);
  useEffect(() => {
    const entering = setTimeout(setEntered, ENTRY, true);
    return () => clearTimeout(entering);
  }, []);
  return hasEntered;
}
