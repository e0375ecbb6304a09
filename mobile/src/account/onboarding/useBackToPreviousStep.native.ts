import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** The phone's back button returns to the previous question. On the first question, it closes the screen as usual. */
export function useBackToPreviousStep(step: number, goBackToStep: (targetStep: number) => void) {
  const isScreenFocused = useIsScreenFocused();
  const handleBackPress = useEffectEvent(() => {
    if (step <= 0 || !isScreenFocused()) return false;
    goBackToStep(step - 1);
    return true;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handleBackPress());
    return () => subscription.remove();
  }, []);
}
