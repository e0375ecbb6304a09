import type { Tokens } from './tokens';

/** Creates a function that returns the styles for a theme. All components share them, so they are created only once. */
export function themed<Styles>(createStyles: (tokens: Tokens) => Styles): (tokens: Tokens) => Styles {
  const cache = new Map<Tokens, Styles>();
  return (tokens) => {
    const styles = cache.get(tokens) ?? createStyles(tokens);
    cache.set(tokens, styles);
    return styles;
  };
}
