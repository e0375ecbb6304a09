import type { Theme } from './preference';
import { TOKENS } from './tokens';

/** Gives the page itself the colours of a theme: its ground, scroll bars and form controls. */
export function applyPageTheme(theme: Theme) {
  const { style } = document.documentElement;
  style.colorScheme = theme;
  style.backgroundColor = TOKENS[theme].BACKGROUND.CANVAS;
}
