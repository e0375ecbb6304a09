/** The colour scheme that is currently displayed. */
export const Theme = { Light: 'light', Dark: 'dark' } as const;
export type Theme = (typeof Theme)[keyof typeof Theme];

/** The user's setting. `System` follows the colour scheme of the device. */
export const ThemePreference = { System: 'systemPreferences', Light: 'light', Dark: 'dark' } as const;
export type ThemePreference = (typeof ThemePreference)[keyof typeof ThemePreference];

/** `mobile/index.html` reads this key too, to set the background before the app starts. */
export const STORAGE_KEY = '@theme-preference';
/** Key of earlier app versions. Its value is never used, only deleted at the start. */
export const LEGACY_STORAGE_KEY = '@theme';

export function isThemePreference(value: unknown): value is ThemePreference {
  return Object.values(ThemePreference).includes(value as ThemePreference);
}
