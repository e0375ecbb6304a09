import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

/** Calls back when another screen comes in front of the one around a component. */
export function useOnScreenBlur(left: () => void) {
  const navigation = useContext(NavigationContext);
  const latest = useEffectEvent(left);
  useEffect(() => navigation?.addListener('blur', () => latest()), [navigation]);
}
