/*
 * Gives i18next the stored language, or else the device's locale, and falls back to English if
 * reading them fails.
 */
import { storage } from '@mirvela/core/src/device/storage';
import type { LanguageDetectorAsyncModule } from 'i18next';

const KEY = 'languageDetector';

async function detect() {
  try {
    // With `||`, an empty stored value also leads to the device's locale.
    return (await storage.getItem(KEY)) || Intl.DateTimeFormat().resolvedOptions().locale;
  } catch {
    return 'en';
  }
}

export const detector: LanguageDetectorAsyncModule = {
  type: 'languageDetector',
  async: true,
  callbackApi: false,
  detect,
  async cacheUserLanguage(language) {
    // The language is in effect, kept or not.
    await storage.setItem(KEY, language).catch(() => {});
  },
};
