import { Theme } from '@mirvela/ui/src/theme/preference';
import { ThemeContext } from '@mirvela/ui/src/theme/ThemeProvider';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';

function Half({ theme, children }: { theme: Theme; children: ReactNode }) {
  const { setTheme } = useTheme();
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

/** The same twice: in the light theme and beside it in the dark one. */
export const BothThemes = ({ children }: { children: ReactNode }) => (
  <View style={styles.halves}>
    <Half theme={Theme.Light}>{children}</Half>
    <Half theme={Theme.Dark}>{children}</Half>
  </View>
);

const styles = StyleSheet.create({
  halves: { flexDirection: 'row' },
  half: { flex: 1, padding: 12, gap: 24 },
});
