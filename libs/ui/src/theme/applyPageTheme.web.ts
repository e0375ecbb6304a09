import type { Theme } from './preference';
import { TOKENS } from './tokens';

/** Applies the theme to what React doesn't render: the page background, scroll bars and native form controls. */
export function applyPageTheme(theme: Theme) {
  const { style } = document.documentElement;
  style.colorScheme = theme;
  style.backgroundColor = TOKENS[theme].BACKGROUND.CANVAS;
}
