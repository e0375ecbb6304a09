import { isThemePreference, STORAGE_KEY, ThemePreference } from './preference';

/** The stored choice, known before the first draw, so that a dark page never starts light. */
export function firstPreference(): ThemePreference {
  try {
    const stored = window.localStorage.getItem(STORAGE_KEY);
    return isThemePreference(stored) ? stored : ThemePreference.System;
  } catch {
    return ThemePreference.System;
  }
}
