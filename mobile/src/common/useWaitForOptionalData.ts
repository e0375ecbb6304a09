import { useEffect, useState } from 'react';

const TIMEOUT = 2000;

/**
 * Whether the app can open: what it needs is ready, and what it would like to have has come or failed. A server that
 * hangs holds it up for a moment only.
 */
export function useWaitForOptionalData(isReady: boolean, extras: { isFetched: boolean }[]) {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    if (!isReady) return;
    const timer = setTimeout(() => setOver(true), TIMEOUT);
    return () => clearTimeout(timer);
  }, [isReady]);
  return isReady && (isOver || extras.every(({ isFetched }) => isFetched));
}
