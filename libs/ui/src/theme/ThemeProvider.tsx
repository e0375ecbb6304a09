/*
 * Keeps the theme preference in React state and mirrors it to the storage. The state starts with
 * `getInitialPreference()`, then one effect loads the stored value and another saves later
 * changes. Both share `storageStateRef`, which remembers the last handled preference and whether
 * loading has ended.
 */
import { storage } from '@mirvela/core';
import { createContext, type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { applyPageTheme } from './applyPageTheme';
import { getInitialPreference } from './getInitialPreference';
import {
  isThemePreference,
  LEGACY_STORAGE_KEY,
  STORAGE_KEY,
  type Theme,
  ThemePreference,
} from './preference';
import { type ThemeTokens, TOKENS } from './tokens';
import { useFontsReady } from './useFontsReady';
import { useSystemTheme } from './useSystemTheme';

export type ThemeValue = {
  theme: Theme;
  preference: ThemePreference;
  tokens: ThemeTokens;
  projectName?: string;
  setTheme: (preference: ThemePreference) => void;
};

export const ThemeContext = createContext<ThemeValue | undefined>(undefined);

function storePreference(preference: ThemePreference) {
  // A failed write is ignored: the preference still applies until the app closes.
  storage.setItem(STORAGE_KEY, preference).catch(() => undefined);
}

type Props = { children?: ReactNode; projectName?: string };

/** Provides the theme to all components and stores the user's theme preference on the device. */
export function ThemeProvider({ children, projectName }: Props) {
  const [preference, setPreference] = useState(getInitialPreference);
  // Don't write to the storage before the stored preference has been read: this would overwrite it.
  const storageStateRef = useRef({ preference, isLoaded: false });
  const systemTheme = useSystemTheme();
  const areFontsReady = useFontsReady();
  const theme = preference === ThemePreference.System ? systemTheme : preference;

  useEffect(() => {
    const { current: storageState } = storageStateRef;
    async function loadPreference() {
      const storedPreference = await storage.getItem(STORAGE_KEY);
      if (isThemePreference(storedPreference)) {
        storageState.preference = storedPreference;
        setPreference(storedPreference);
      }
      // Skipped if the read above fails, because the rejection leaves the function first.
      await storage.removeItem(LEGACY_STORAGE_KEY);
    }
    loadPreference()
      .catch(() => undefined)
      .finally(() => {
        // Runs after success and failure alike; otherwise later changes would never be saved. If
        // nothing valid was stored, the write below also saves a choice made during loading, which
        // the next effect only noted in the ref.
        storageState.isLoaded = true;
        storePreference(storageState.preference);
      });
  }, []);

  useEffect(() => {
    const { current: storageState } = storageStateRef;
    // True on the first run and after loading, when the ref already holds the value and no extra
    // write is needed.
    if (storageState.preference === preference) return;
    storageState.preference = preference;
    if (storageState.isLoaded) storePreference(preference);
  }, [preference]);

  useEffect(() => applyPageTheme(theme), [theme]);

  const setTheme = useCallback((newPreference: ThemePreference) => {
    if (isThemePreference(newPreference)) setPreference(newPreference);
  }, []);

  const value = useMemo(
    () => ({ theme, preference, tokens: TOKENS[theme], projectName, setTheme }),
    [theme, preference, projectName, setTheme],
  );
  // Only the children wait for the fonts; the effects above run meanwhile, so the preference is
  // already loading.
  return <ThemeContext.Provider value={value}>{areFontsReady ? children : null}</ThemeContext.Provider>;
}
