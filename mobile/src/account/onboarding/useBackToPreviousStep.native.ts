import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** Lets the phone's back button go a step back, and only from the first one off the screen. */
export function useBackToPreviousStep(step: number, back: (to: number) => void) {
  const inFront = useIsScreenFocused();
  const press = useEffectEvent(() => {
    if (step <= 0 || !inFront()) return false;
    back(step - 1);
    return true;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => press());
    return () => subscription.remove();
  }, []);
}
