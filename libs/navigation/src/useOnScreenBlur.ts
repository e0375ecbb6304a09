import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';

/** Calls `onBlur` when the component's screen loses focus because another screen opens. */
export function useOnScreenBlur(onBlur: () => void) {
  const navigation = useContext(NavigationContext);
  const handleBlur = useEffectEvent(onBlur);
  useEffect(() => navigation?.addListener('blur', () => handleBlur()), [navigation]);
}
