import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Returns a function that checks whether the component's screen has focus. Focus changes cause no re-render. */
export function useIsScreenFocused(): () => boolean {
  const navigation = useContext(NavigationContext);
  return () => navigation?.isFocused() ?? true;
}
