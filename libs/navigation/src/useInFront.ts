import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';

/** Answers whether the screen around a component is the one that the user sees. Drawing doesn't follow it. */
export function useInFront(): () => boolean {
  const navigation = useContext(NavigationContext);
  return () => navigation?.isFocused() ?? true;
}
