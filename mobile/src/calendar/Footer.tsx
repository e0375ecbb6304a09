import { PAGE } from '@mirvela/ui/src/basics/page';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** The bar beneath a screen's content, with what the screen is there to do. */
export function Footer({ children }: { children: ReactNode }) {
  const styles = stylesOf(useTheme().tokens);
  return <View style={[styles.bar, useElevation(), useDarkModeSeparator()]}>{children}</View>;
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    bar: {
      width: '100%',
      gap: 4,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingVertical: PAGE.PADDING.VERTICAL,
      backgroundColor: BACKGROUND.CANVAS,
    },
  }),
);
