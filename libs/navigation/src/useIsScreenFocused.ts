import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Returns whether the screen around a component is the one that the user sees. A change causes no re-render. */
export function useIsScreenFocused(): () => boolean {
  const navigation = useContext(NavigationContext);
  return () => navigation?.isFocused() ?? true;
}
