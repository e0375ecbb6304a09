import { useSyncExternalStore } from 'react';
import { Dimensions, Keyboard, type KeyboardEvent, type KeyboardMetrics } from 'react-native';

// With the iPhone setting "Prefer Cross-Fade Transitions", `screenY` can be 0 although no keyboard is open.
const getKeyboardHeight = (metrics?: KeyboardMetrics) =>
  metrics?.screenY ? Math.max(0, Dimensions.get('screen').height - metrics.screenY) : 0;

let keyboardHeight = getKeyboardHeight(Keyboard.metrics());
const listeners = new Set<() => void>();

function updateHeight(event: KeyboardEvent, newHeight: number) {
  if (newHeight === keyboardHeight) return;
  keyboardHeight = newHeight;
  // Moves the content above the keyboard with the same animation as the keyboard itself.
  if (listeners.size) Keyboard.scheduleLayoutAnimation(event);
  for (const listener of listeners) listener();
}

// Only iPhones send the `keyboardWill…` events, which arrive before the keyboard moves. Android sends `keyboardDid…`.
for (const name of ['keyboardWillShow', 'keyboardDidShow'] as const)
  Keyboard.addListener(name, (event) => updateHeight(event, getKeyboardHeight(event.endCoordinates)));
for (const name of ['keyboardWillHide', 'keyboardDidHide'] as const)
  Keyboard.addListener(name, (event) => updateHeight(event, 0));

function subscribe(onChange: () => void) {
  listeners.add(onChange);
  return () => {
    listeners.delete(onChange);
  };
}

/** Returns how much of the screen's bottom the on-screen keyboard covers. */
export const useKeyboardHeight = () => useSyncExternalStore(subscribe, () => keyboardHeight);
