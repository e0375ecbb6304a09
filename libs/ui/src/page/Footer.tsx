import { isWeb, useKeyboardHeight } from '@mirvela/core';
import { type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { PAGE } from '../basics/page';
import { themed } from '../theme/themed';
import { useDarkModeSeparator } from '../theme/useDarkModeSeparator';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';

type Props = { children: ReactNode /** Lifts it from what scrolls behind it. */; shadow?: boolean };

/** The bar beneath a screen, with what the screen is there to do. It stays above keyboard and system bar. */
export function Footer({ children, shadow = true }: Props) {
  const styles = stylesOf(useTheme().tokens);
  const lifted = [useElevation(), useDarkModeSeparator()];
  const keyboard = useKeyboardHeight();
  const edge = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  // On phones the screens end above the system's own bar.
  const room = Math.max(keyboard, edge) - (isWeb ? 0 : edge);
  return (
    <View
      style={[
        styles.bar,
        shadow ? lifted : styles.flat,
        { paddingBottom: PAGE.PADDING.VERTICAL + Math.max(0, room) },
      ]}
    >
      {children}
    </View>
  );
}

const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    bar: {
      width: '100%',
      gap: 4,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      paddingTop: PAGE.PADDING.VERTICAL,
      backgroundColor: BACKGROUND.CANVAS,
    },
    flat: { gap: 12 },
  }),
);
