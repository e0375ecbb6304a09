import { useColorScheme } from 'react-native';
import { Theme } from './preference';

/** Returns the colour scheme of the device, or the light theme if the device reports none. */
export function useSystemTheme(): Theme {
  return useColorScheme() === 'dark' ? Theme.Dark : Theme.Light;
}
