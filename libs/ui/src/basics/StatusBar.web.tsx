import { useTheme } from '../theme/useTheme';

/** Colours the browser's toolbar, or the phone's status bar when the web app is installed. */
export function StatusBar() {
  const { tokens } = useTheme();
  return <meta name="theme-color" content={tokens.BACKGROUND.CANVAS} />;
}
