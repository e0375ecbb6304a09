import { storage } from '@mirvela/core';
import { createContext, type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { firstPreference } from './firstPreference';
import { paintGround } from './ground';
import {
  isThemePreference,
  LEGACY_STORAGE_KEY,
  STORAGE_KEY,
  type Theme,
  ThemePreference,
} from './preference';
import { TOKENS, type Tokens } from './tokens';
import { useFontFiles } from './useFontFiles';
import { useSystemTheme } from './useSystemTheme';

export type ThemeValue = {
  theme: Theme;
  preference: ThemePreference;
  tokens: Tokens;
  projectName?: string;
  setTheme: (preference: ThemePreference) => void;
};

export const ThemeContext = createContext<ThemeValue | undefined>(undefined);

type Props = { children?: ReactNode; projectName?: string };

/** Holds the user's theme for everything that draws, and keeps it on the device. */
export function ThemeProvider({ children, projectName }: Props) {
  const [preference, setPreference] = useState(firstPreference);
  const [loaded, setLoaded] = useState(false);
  const systemTheme = useSystemTheme();
  const fontsReady = useFontFiles();
  const theme = preference === ThemePreference.System ? systemTheme : preference;

  useEffect(() => {
    async function read() {
      const stored = await storage.getItem(STORAGE_KEY);
      if (isThemePreference(stored)) setPreference(stored);
      await storage.removeItem(LEGACY_STORAGE_KEY);
    }
    read()
      .catch(() => undefined)
      .finally(() => setLoaded(true));
  }, []);

  useEffect(() => {
    if (loaded) storage.setItem(STORAGE_KEY, preference).catch(() => undefined);
  }, [loaded, preference]);

  useEffect(() => paintGround(theme), [theme]);

  const setTheme = useCallback((wanted: ThemePreference) => {
    if (isThemePreference(wanted)) setPreference(wanted);
  }, []);

  const value = useMemo(
    () => ({ theme, preference, tokens: TOKENS[theme], projectName, setTheme }),
    [theme, preference, projectName, setTheme],
  );
  return <ThemeContext.Provider value={value}>{fontsReady ? children : null}</ThemeContext.Provider>;
}
