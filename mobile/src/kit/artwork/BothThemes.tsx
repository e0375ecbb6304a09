/*
 * Pins two theme contexts next to each other, whatever theme is active around them. Each half
 * replaces the context value, so components below it that read the theme get that half's tokens.
 * The children mount twice: each copy has its own state, and a testID inside them occurs twice, so
 * look it up within one half.
 */
import { Theme } from '@mirvela/ui/src/theme/preference';
import { ThemeContext } from '@mirvela/ui/src/theme/ThemeProvider';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

function ThemeHalf({ theme, children }: { theme: Theme; children: ReactNode }) {
  const { setTheme } = useTheme();
  // Memoised because a new value object would render all context consumers again. `setTheme` is
  // the surrounding provider's, so calling it leaves this half's theme as it is.
  const value = useMemo(
    () => ({ theme, preference: theme, tokens: TOKENS[theme], setTheme }),
    [theme, setTheme],
  );
  return (
    <ThemeContext.Provider value={value}>
      <View testID={theme} style={[styles.half, { backgroundColor: value.tokens.BACKGROUND.CANVAS }]}>
        {children}
      </View>
    </ThemeContext.Provider>
  );
}

/** Renders its children twice, side by side, so that the light theme and the dark theme can be compared. */
export const BothThemes = ({ children }: { children: ReactNode }) => (
  <View style={styles.halves}>
    <ThemeHalf theme={Theme.Light}>{children}</ThemeHalf>
    <ThemeHalf theme={Theme.Dark}>{children}</ThemeHalf>
  </View>
);

const styles = StyleSheet.create({
  halves: { flexDirection: 'row' },
  half: { flex: 1, padding: 12, gap: 24 },
});
