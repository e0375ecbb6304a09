import { storage } from '@mirvela/core/src/device/storage';
import type { LanguageDetectorAsyncModule } from 'i18next';

const KEY = 'languageDetector';

async function detect() {
  try {
    const known = (await storage.getItem(KEY)) || globalThis.navigator?.language;
    // Phones have only this. It would cost browsers a tenth of what they do at the start.
    return known || Intl.DateTimeFormat().resolvedOptions().locale;
  } catch {
    return 'en';
  }
}

export const languageDetector: LanguageDetectorAsyncModule = {
  type: 'languageDetector',
  async: true,
  callbackApi: false,
  detect,
  async cacheUserLanguage(language) {
    // The language is in effect, kept or not.
    await storage.setItem(KEY, language).catch(() => {});
  },
};
