import { storage } from '@mirvela/core';
import { createContext, type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { applyPageTheme } from './applyPageTheme';
import { firstPreference } from './firstPreference';
import {
  isThemePreference,
  LEGACY_STORAGE_KEY,
  STORAGE_KEY,
  type Theme,
  ThemePreference,
} from './preference';
import { TOKENS, type Tokens } from './tokens';
import { useFontsReady } from './useFontsReady';
import { useSystemTheme } from './useSystemTheme';

export type ThemeValue = {
  theme: Theme;
  preference: ThemePreference;
  tokens: Tokens;
  projectName?: string;
  setTheme: (preference: ThemePreference) => void;
};

export const ThemeContext = createContext<ThemeValue | undefined>(undefined);

function keep(preference: ThemePreference) {
  storage.setItem(STORAGE_KEY, preference).catch(() => undefined);
}

type Props = { children?: ReactNode; projectName?: string };

/** Holds the user's theme for everything that draws, and keeps it on the device. */
export function ThemeProvider({ children, projectName }: Props) {
  const [preference, setPreference] = useState(firstPreference);
  // Nothing is written before the first read has settled.
  const kept = useRef({ preference, loaded: false });
  const systemTheme = useSystemTheme();
  const fontsReady = useFontsReady();
  const theme = preference === ThemePreference.System ? systemTheme : preference;

  useEffect(() => {
    const { current } = kept;
    async function read() {
      const stored = await storage.getItem(STORAGE_KEY);
      if (isThemePreference(stored)) {
        current.preference = stored;
        setPreference(stored);
      }
      await storage.removeItem(LEGACY_STORAGE_KEY);
    }
    read()
      .catch(() => undefined)
      .finally(() => {
        current.loaded = true;
        keep(current.preference);
      });
  }, []);

  useEffect(() => {
    const { current } = kept;
    if (current.preference === preference) return;
    current.preference = preference;
    if (current.loaded) keep(preference);
  }, [preference]);

  useEffect(() => applyPageTheme(theme), [theme]);

  const setTheme = useCallback((wanted: ThemePreference) => {
    if (isThemePreference(wanted)) setPreference(wanted);
  }, []);

  const value = useMemo(
    () => ({ theme, preference, tokens: TOKENS[theme], projectName, setTheme }),
    [theme, preference, projectName, setTheme],
  );
  return <ThemeContext.Provider value={value}>{fontsReady ? children : null}</ThemeContext.Provider>;
}
