import { isWeb } from '@mirvela/core';
import type { ViewStyle } from 'react-native';
import { useTheme } from './useTheme';

/** Lifts a bar above the content. A browser draws one soft shadow, whatever the level. */
export function useElevation(elevation = 10): ViewStyle {
  const { tokens } = useTheme();
  return isWeb ? { boxShadow: `0px 0px 5px 0px ${tokens.SHADOW}` } : { elevation };
}
