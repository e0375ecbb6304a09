/** The scheme in force. */
export const Theme = { Light: 'light', Dark: 'dark' } as const;
export type Theme = (typeof Theme)[keyof typeof Theme];

/** What the user chose. `System` follows the device. */
export const ThemePreference = { System: 'systemPreferences', Light: 'light', Dark: 'dark' } as const;
export type ThemePreference = (typeof ThemePreference)[keyof typeof ThemePreference];

/** Where the device keeps the preference. The head of the web page reads it too. */
export const STORAGE_KEY = '@theme-preference';
/** The theme of earlier versions: never read, deleted at start. */
export const LEGACY_STORAGE_KEY = '@theme';

export function isThemePreference(value: unknown): value is ThemePreference {
  return Object.values(ThemePreference).includes(value as ThemePreference);
}
