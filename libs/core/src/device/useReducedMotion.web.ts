import { useSyncExternalStore } from 'react';

const getMediaQuery = () => window.matchMedia('(prefers-reduced-motion: reduce)');

function subscribe(onChange: () => void) {
  const mediaQuery = getMediaQuery();
  mediaQuery.addEventListener('change', onChange);
  return () => mediaQuery.removeEventListener('change', onChange);
}

/** Returns whether the user has turned on "Reduce motion" in the device settings. Updates when the setting changes. */
export const useReducedMotion = () =>
  useSyncExternalStore(
    subscribe,
    () => getMediaQuery().matches,
    () => false,
  );
