import { useMemo } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { Theme } from './preference';
import { useTheme } from './useTheme';

/** A hairline that marks the edge of a bar in the dark theme, where its shadow can't be seen. */
export function useDarkModeSeparator(side: 'top' | 'bottom' = 'top'): ViewStyle {
  const { theme, tokens } = useTheme();
  return useMemo(() => {
    if (theme !== Theme.Dark) return {};
    const width = StyleSheet.hairlineWidth;
    return side === 'top'
      ? { borderTopWidth: width, borderTopColor: tokens.DIVIDER }
      : { borderBottomWidth: width, borderBottomColor: tokens.DIVIDER };
  }, [side, theme, tokens.DIVIDER]);
}
