import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let reduced = false;
const followers = new Set<() => void>();

function set(now: boolean) {
  reduced = now;
  for (const changed of followers) changed();
}

// Asked at start, so that the answer is there before the first thing moves.
AccessibilityInfo.isReduceMotionEnabled().then(set, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', set);

function follow(changed: () => void) {
  followers.add(changed);
  return () => followers.delete(changed);
}

/** Whether the user asked her device for less motion. Follows the setting. */
export const useReducedMotion = () => useSyncExternalStore(follow, () => reduced);
