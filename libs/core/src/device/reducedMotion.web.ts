import { useSyncExternalStore } from 'react';

const setting = () => window.matchMedia('(prefers-reduced-motion: reduce)');

function subscribe(changed: () => void) {
  const query = setting();
  query.addEventListener('change', changed);
  return () => query.removeEventListener('change', changed);
}

/** Whether the user asked her device for less motion. Follows the setting. */
export const useReducedMotion = () =>
  useSyncExternalStore(
    subscribe,
    () => setting().matches,
    () => false,
  );
