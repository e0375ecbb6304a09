import type { Theme } from './preference';

/** Only a web page has a ground of its own. */
export function applyPageTheme(_theme: Theme) {}
