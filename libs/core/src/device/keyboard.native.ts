import { useSyncExternalStore } from 'react';
import { Dimensions, Keyboard } from 'react-native';

function subscribe(changed: () => void) {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', changed),
    Keyboard.addListener('keyboardDidHide', changed),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

function height() {
  const keyboard = Keyboard.metrics();
  return keyboard ? Math.max(0, Dimensions.get('screen').height - keyboard.screenY) : 0;
}

/** How much of the screen's lower end the on-screen keyboard covers. */
export const useKeyboardHeight = () => useSyncExternalStore(subscribe, height);
