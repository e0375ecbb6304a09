import { useTheme } from '../theme/useTheme';

/** Colours what stands above the page: the browser's bar, or the phone's own over an installed app. */
export function StatusBar() {
  const { tokens } = useTheme();
  return <meta name="theme-color" content={tokens.BACKGROUND.CANVAS} />;
}
