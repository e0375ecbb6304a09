import { StatusBar as PlatformBar } from 'react-native';
import { Theme } from '../theme/preference';
import { useTheme } from '../theme/useTheme';

/** The system's bar in the colours of the page. */
export function StatusBar() {
  const { theme, tokens } = useTheme();
  return (
    <PlatformBar
      animated
      backgroundColor={tokens.BACKGROUND.CANVAS}
      barStyle={theme === Theme.Light ? 'dark-content' : 'light-content'}
      hidden={false}
      translucent={false}
    />
  );
}
