import { useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** Calls `onPress` when the phone's back button is pressed on the focused screen. The app still goes back. */
export function useBackButtonListener(onPress: () => void) {
  const isScreenFocused = useIsScreenFocused();
  const handlePress = useEffectEvent(() => {
    if (isScreenFocused()) onPress();
    return false;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => handlePress());
    return () => subscription.remove();
  }, []);
}
