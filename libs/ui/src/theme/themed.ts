import type { Tokens } from './tokens';

/** Styles that follow the theme: built once for each set of colours, however many components draw with them. */
export function themed<Styles>(build: (tokens: Tokens) => Styles): (tokens: Tokens) => Styles {
  const built = new Map<Tokens, Styles>();
  return (tokens) => {
    const styles = built.get(tokens) ?? build(tokens);
    built.set(tokens, styles);
    return styles;
  };
}
