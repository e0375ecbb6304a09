import { NavigationBar } from 'expo-navigation-bar';
import { useEffect } from 'react';
import { Appearance, StatusBar as NativeStatusBar } from 'react-native';
import { Theme, ThemePreference } from '../theme/preference';
import { useTheme } from '../theme/useTheme';

/** Colours the system's status and navigation bars to match the theme. */
export function StatusBar() {
  const { theme, preference, tokens } = useTheme();
  const isLight = theme === Theme.Light;
  // The system draws its own elements, such as the iOS keyboard, in this colour scheme.
  useEffect(
    () => Appearance.setColorScheme(preference === ThemePreference.System ? 'unspecified' : preference),
    [preference],
  );
  return (
    <>
      <NativeStatusBar
        animated
        backgroundColor={tokens.BACKGROUND.CANVAS}
        barStyle={isLight ? 'dark-content' : 'light-content'}
        hidden={false}
        translucent={false}
      />
      <NavigationBar style={isLight ? 'dark' : 'light'} />
    </>
  );
}
