import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

/** Calls back when something has gone on for its time, or sooner when the user leaves its screen. */
export function useTimeoutOrBlur(goesOn: boolean, duration: number, ended: () => void) {
  const navigation = useContext(NavigationContext);
  const latest = useEffectEvent(ended);
  useEffect(() => {
    if (!goesOn) return;
    let isOver = false;
    const end = () => {
      if (!isOver) latest();
      isOver = true;
    };
    const timer = setTimeout(end, duration);
    const forget = navigation?.addListener('blur', end);
    return () => {
      clearTimeout(timer);
      forget?.();
      end();
    };
  }, [goesOn, duration, navigation]);
}
