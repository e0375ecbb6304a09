import type { Theme } from './preference';

/** Does nothing: only the web app has a page whose background must match the theme. */
export function applyPageTheme(_theme: Theme) {}
