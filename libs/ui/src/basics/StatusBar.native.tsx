import { NavigationBar } from 'expo-navigation-bar';
import { useEffect } from 'react';
import { Appearance, StatusBar as PlatformBar } from 'react-native';
import { Theme, ThemePreference } from '../theme/preference';
import { useTheme } from '../theme/useTheme';

/** The system's bars in the colours of the page, and so whatever else it draws over the app, as iPhones' keyboard. */
export function StatusBar() {
  const { theme, preference, tokens } = useTheme();
  const isLight = theme === Theme.Light;
  useEffect(
    () => Appearance.setColorScheme(preference === ThemePreference.System ? 'unspecified' : preference),
    [preference],
  );
  return (
    <>
      <PlatformBar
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
