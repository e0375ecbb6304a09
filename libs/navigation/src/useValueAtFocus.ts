import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState } from 'react';

/**
 * A value as it was when she came to the screen. What takes room there and comes late would push the page down under
 * her finger: it waits for her next visit.
 */
export function useValueAtFocus<Value>(latest: Value): Value {
  const navigation = useContext(NavigationContext);
  const [value, setValue] = useState(latest);
  const visit = useEffectEvent(() => setValue(latest));
  useEffect(() => navigation?.addListener('focus', () => visit()), [navigation]);
  return value;
}
