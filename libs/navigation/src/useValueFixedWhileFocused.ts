import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState } from 'react';

/**
 * Returns the value from the moment when the screen got focus, and ignores later changes until the next focus. Use it
 * for content such as banners: if a banner appeared late, it would push the page down while the user is about to tap.
 *
 * Other programs have no screens of React Navigation, and therefore no next focus. There, the hook returns the first
 * value that isn't undefined.
 */
export function useValueFixedWhileFocused<Value>(currentValue: Value): Value {
  const navigation = useContext(NavigationContext);
  const [value, setValue] = useState(currentValue);
  if (!navigation && value === undefined && currentValue !== undefined) setValue(currentValue);
  const updateValue = useEffectEvent(() => setValue(currentValue));
  useEffect(() => navigation?.addListener('focus', () => updateValue()), [navigation]);
  return value;
}
