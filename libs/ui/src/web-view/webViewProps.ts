import type { WebViewProps as PlatformProps } from 'react-native-webview';
import { useTheme } from '../theme/useTheme';
import type { ArticleThemeColors } from './articleTheme';

type PageColors = Pick<ArticleThemeColors, 'backgroundColor' | 'textColor' | 'linkColor' | 'colorScheme'>;

export type WebViewProps = Omit<PlatformProps, 'source'> &
  Partial<PageColors> & {
    url: string;
    /** Sent with the request for the page. */
    headers?: Record<string, string>;
    /** Receives the page's title when it has loaded. */
    onTitle?: (title: string) => void;
    /** Runs after `onTitle`, when the page is there. Without one it never does. */
    onLoadCompleted?: () => void;
    /** Receives the address of the page on screen, also where links have led. Browsers don't tell. */
    onPageChange?: (address: string) => void;
  };

/** The colours that a page takes on: those of the theme where the caller names none. */
export function usePageColors(given: Partial<PageColors>): ArticleThemeColors {
  const { theme, tokens } = useTheme();
  const { BACKGROUND, BORDER, PRIMARY, TEXT } = tokens;
  return {
    backgroundColor: given.backgroundColor ?? BACKGROUND.CANVAS,
    surfaceColor: BACKGROUND.SUBTLE,
    borderColor: BORDER.LIGHTER,
    textColor: given.textColor ?? TEXT.DARK,
    linkColor: given.linkColor ?? PRIMARY.REGULAR,
    colorScheme: given.colorScheme ?? theme,
  };
}
