import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState } from 'react';

/**
 * Returns the value from the moment when the screen got focus, and ignores later changes until the next focus. Use it
 * for content such as banners: if a banner appeared late, it would push the page down while the user is about to tap.
 */
export function useValueFixedWhileFocused<Value>(currentValue: Value): Value {
  const navigation = useContext(NavigationContext);
  const [value, setValue] = useState(currentValue);
  const updateValue = useEffectEvent(() => setValue(currentValue));
  useEffect(() => navigation?.addListener('focus', () => updateValue()), [navigation]);
  return value;
}
