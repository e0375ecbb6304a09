import { useMemo } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { Theme } from './preference';
import { useTheme } from './useTheme';

/** Returns a thin border for the edge of a bar in the dark theme, where the shadow of the bar is invisible. */
export function useDarkModeSeparator(side: 'top' | 'bottom' = 'top'): ViewStyle {
  const { theme, tokens } = useTheme();
  return useMemo(() => {
    if (theme !== Theme.Dark) return {};
    const borderWidth = StyleSheet.hairlineWidth;
    return side === 'top'
      ? { borderTopWidth: borderWidth, borderTopColor: tokens.DIVIDER }
      : { borderBottomWidth: borderWidth, borderBottomColor: tokens.DIVIDER };
  }, [side, theme, tokens.DIVIDER]);
}
