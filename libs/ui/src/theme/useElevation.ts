import { Platform, type ViewStyle } from 'react-native';
import { useTheme } from './useTheme';

/**
 * Returns the shadow of a bar that floats over the content, such as a header or footer. `elevation` only has an effect
 * on Android.
 */
export function useElevation(elevation = 10): ViewStyle {
  const { tokens } = useTheme();
  return Platform.OS === 'android' ? { elevation } : { boxShadow: `0px 0px 5px 0px ${tokens.SHADOW}` };
}
