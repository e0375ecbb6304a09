import { useColorScheme } from 'react-native';
import { Theme } from './preference';

/** The device's colour scheme, "light" where it reports none. */
export function useSystemTheme(): Theme {
  return useColorScheme() === 'dark' ? Theme.Dark : Theme.Light;
}
