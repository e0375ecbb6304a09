import { ThemePreference } from './preference';

/** Phones answer later what they have stored. */
export function firstPreference(): ThemePreference {
  return ThemePreference.System;
}
