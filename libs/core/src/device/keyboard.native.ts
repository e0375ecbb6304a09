import { useSyncExternalStore } from 'react';
import { Dimensions, Keyboard, type KeyboardEvent, type KeyboardMetrics } from 'react-native';

// An iPhone that fades in place of moving may tell of a keyboard at the screen's top, and has none.
const heightOf = (keyboard?: KeyboardMetrics) =>
  keyboard?.screenY ? Math.max(0, Dimensions.get('screen').height - keyboard.screenY) : 0;

let height = heightOf(Keyboard.metrics());
const readers = new Set<() => void>();

function follow(event: KeyboardEvent, next: number) {
  if (next === height) return;
  height = next;
  // What stands above it moves along.
  if (readers.size) Keyboard.scheduleLayoutAnimation(event);
  for (const changed of readers) changed();
}

// Only iPhones tell of it before it moves.
for (const name of ['keyboardWillShow', 'keyboardDidShow'] as const)
  Keyboard.addListener(name, (event) => follow(event, heightOf(event.endCoordinates)));
for (const name of ['keyboardWillHide', 'keyboardDidHide'] as const)
  Keyboard.addListener(name, (event) => follow(event, 0));

function subscribe(changed: () => void) {
  readers.add(changed);
  return () => {
    readers.delete(changed);
  };
}

/** How much of the screen's lower end the on-screen keyboard covers. */
export const useKeyboardHeight = () => useSyncExternalStore(subscribe, () => height);
