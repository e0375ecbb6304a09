import { useEffect, useState } from 'react';

const TIMEOUT_MS = 2000;

/**
 * Returns true when the app can open: the required data is ready, and the optional queries have succeeded or failed. A
 * slow optional query delays the start by two seconds at most.
 */
export function useWaitForOptionalData(isReady: boolean, optionalQueries: { isFetched: boolean }[]) {
  const [hasTimedOut, setHasTimedOut] = useState(false);
  useEffect(() => {
    if (!isReady) return;
    const timer = setTimeout(() => setHasTimedOut(true), TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isReady]);
  return isReady && (hasTimedOut || optionalQueries.every(({ isFetched }) => isFetched));
}
