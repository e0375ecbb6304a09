import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

/**
 * Calls `onEnd` once, `durationMs` after `isActive` has become true. Calls it earlier if the screen loses focus, the
 * component unmounts or `isActive` becomes false.
 */
export function useEndOnTimeoutOrBlur(isActive: boolean, durationMs: number, onEnd: () => void) {
  const navigation = useContext(NavigationContext);
  const handleEnd = useEffectEvent(onEnd);
  useEffect(() => {
    if (!isActive) return;
    let hasEnded = false;
    const endOnce = () => {
      if (!hasEnded) handleEnd();
      hasEnded = true;
    };
    const timer = setTimeout(endOnce, durationMs);
    const unsubscribe = navigation?.addListener('blur', endOnce);
    return () => {
      clearTimeout(timer);
      unsubscribe?.();
      endOnce();
    };
  }, [isActive, durationMs, navigation]);
}
