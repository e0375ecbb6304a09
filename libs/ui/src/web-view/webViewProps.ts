import type { WebViewProps as PlatformProps } from 'react-native-webview';
import { useTheme } from '../theme/useTheme';
import type { ArticleThemeColors } from './articleTheme';

type PageColors = Pick<ArticleThemeColors, 'backgroundColor' | 'textColor' | 'linkColor' | 'colorScheme'>;

export type WebViewProps = Omit<PlatformProps, 'source'> &
  Partial<PageColors> & {
    url: string;
    /** HTTP headers for loading the page. */
    headers?: Record<string, string>;
    /** Called with the page's title when the page has loaded. */
    onTitle?: (title: string) => void;
    /** Called after `onTitle`, when the page has loaded. Not called if loading fails. */
    onLoadCompleted?: () => void;
    /** Called when an error message is shown instead of the page. The user may be able to load the page again. */
    onLoadFailed?: () => void;
    /** Called with the URL of the displayed page, also after the user follows a link. Only works on iOS and Android. */
    onUrlChange?: (url: string) => void;
  };

/** Returns the colours for a web page. Colours that aren't in `colorOverrides` come from the app's theme. */
export function usePageColors(colorOverrides: Partial<PageColors>): ArticleThemeColors {
  const { theme, tokens } = useTheme();
  const { BACKGROUND, BORDER, PRIMARY, TEXT } = tokens;
  return {
    backgroundColor: colorOverrides.backgroundColor ?? BACKGROUND.CANVAS,
    surfaceColor: BACKGROUND.SUBTLE,
    borderColor: BORDER.LIGHTER,
    textColor: colorOverrides.textColor ?? TEXT.DARK,
    linkColor: colorOverrides.linkColor ?? PRIMARY.REGULAR,
    colorScheme: colorOverrides.colorScheme ?? theme,
  };
}
