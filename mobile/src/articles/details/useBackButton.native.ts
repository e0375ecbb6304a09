import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** Hears the phone's back button while the screen is in front. What the button does stays as it is. */
export function useBackButton(onPress: () => void) {
  const isInFront = useIsScreenFocused();
  const press = useEffectEvent(() => {
    if (isInFront()) onPress();
    return false;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => press());
    return () => subscription.remove();
  }, []);
}
