import { Platform, type ViewStyle } from 'react-native';
import { useTheme } from './useTheme';

/** Lifts a bar above the content. Only Android knows levels; all others draw one soft shadow. */
export function useElevation(elevation = 10): ViewStyle {
  const { tokens } = useTheme();
  return Platform.OS === 'android' ? { elevation } : { boxShadow: `0px 0px 5px 0px ${tokens.SHADOW}` };
}
