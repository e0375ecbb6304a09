import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** While it is on, the browser's way back leaves the screen where it is and calls back instead. */
export function useBackInstead(isOn: boolean, back: () => void) {
  const navigation = useNavigation();
  const instead = useEffectEvent(back);
  useEffect(() => {
    if (!isOn) return;
    return navigation.addListener('beforeRemove', (event) => {
      // The app's own ways off the screen go on.
      if (window.event?.type !== 'popstate') return;
      event.preventDefault();
      instead();
    });
  }, [isOn, navigation]);
}
