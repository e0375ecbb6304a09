import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let reduced = false;
const listeners = new Set<() => void>();

function set(now: boolean) {
  reduced = now;
  for (const changed of listeners) changed();
}

// Asked at start, so that the answer is there before the first thing moves.
AccessibilityInfo.isReduceMotionEnabled().then(set, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', set);

function subscribe(changed: () => void) {
  listeners.add(changed);
  return () => listeners.delete(changed);
}

/** Whether the user asked her device for less motion. Follows the setting. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => reduced);
