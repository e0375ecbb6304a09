import { useSyncExternalStore } from 'react';
import { AccessibilityInfo } from 'react-native';

let isMotionReduced = false;
const listeners = new Set<() => void>();

function updateSetting(newValue: boolean) {
  isMotionReduced = newValue;
  for (const listener of listeners) listener();
}

// Read the setting when the app starts, so that it is known before the first animation.
AccessibilityInfo.isReduceMotionEnabled().then(updateSetting, () => undefined);
AccessibilityInfo.addEventListener('reduceMotionChanged', updateSetting);

function subscribe(onChange: () => void) {
  listeners.add(onChange);
  return () => listeners.delete(onChange);
}

/** Returns whether the user has turned on "Reduce motion" in the device settings. Updates when the setting changes. */
export const useReducedMotion = () => useSyncExternalStore(subscribe, () => isMotionReduced);
