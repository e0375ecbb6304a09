import { isThemePreference, STORAGE_KEY, ThemePreference } from './preference';

/** Reads the stored preference synchronously. Otherwise a dark page would flash in light colours at the start. */
export function getInitialPreference(): ThemePreference {
  try {
    const storedPreference = window.localStorage.getItem(STORAGE_KEY);
    return isThemePreference(storedPreference) ? storedPreference : ThemePreference.System;
  } catch {
    return ThemePreference.System;
  }
}
