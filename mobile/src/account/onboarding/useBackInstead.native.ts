import { useInFront } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { BackHandler } from 'react-native';

/** While it is on, the phone's back button leaves the screen where it is and calls back instead. */
export function useBackInstead(isOn: boolean, back: () => void) {
  const inFront = useInFront();
  const instead = useEffectEvent(() => {
    if (inFront()) back();
    return inFront();
  });
  useEffect(() => {
    if (!isOn) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => instead());
    return () => subscription.remove();
  }, [isOn]);
}
