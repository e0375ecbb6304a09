import { useEffect, useState } from 'react';

const TIMEOUT_MS = 2000;

/**
 * Returns true when the app can open: the required data is ready, and the optional queries have succeeded or failed. A
 * slow optional query delays the start by two seconds at most.
 */
export function useCanOpenApp(isRequiredDataLoaded: boolean, optionalQueries: { isFetched: boolean }[]) {
  const [hasTimedOut, setHasTimedOut] = useState(false);
  useEffect(() => {
    if (!isRequiredDataLoaded) return;
    const timer = setTimeout(() => setHasTimedOut(true), TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isRequiredDataLoaded]);
  return isRequiredDataLoaded && (hasTimedOut || optionalQueries.every(({ isFetched }) => isFetched));
}
