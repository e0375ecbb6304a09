import { ThemePreference } from './preference';

/** Phone storage is asynchronous: `ThemeProvider` loads the stored preference after the first render. */
export function getInitialPreference(): ThemePreference {
  return ThemePreference.System;
}
