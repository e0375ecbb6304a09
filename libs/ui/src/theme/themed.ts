import type { ThemeTokens } from './tokens';

/** Creates a function that returns the styles for a theme. All components share them, so they are created only once. */
export function themed<Styles>(
  createStyles: (tokens: ThemeTokens) => Styles,
): (tokens: ThemeTokens) => Styles {
  const cache = new Map<ThemeTokens, Styles>();
  return (tokens) => {
    const styles = cache.get(tokens) ?? createStyles(tokens);
    cache.set(tokens, styles);
    return styles;
  };
}
