import { storage } from '@mirvela/core/src/device/storage';
import type { LanguageDetectorAsyncModule } from 'i18next';

const STORAGE_KEY = 'languageDetector';

async function detectLanguage() {
  try {
    const detectedLanguage = (await storage.getItem(STORAGE_KEY)) || globalThis.navigator?.language;
    // React Native has no `navigator.language`, so use `Intl` there. Browsers always have a language at this point. For
    // them, `Intl` would make the start slower.
    return detectedLanguage || Intl.DateTimeFormat().resolvedOptions().locale;
  } catch {
    return 'en';
  }
}

export const languageDetector: LanguageDetectorAsyncModule = {
  type: 'languageDetector',
  async: true,
  callbackApi: false,
  detect: detectLanguage,
  async cacheUserLanguage(language) {
    // Ignore storage errors: the language is already active and only needs to be detected again at the next start.
    await storage.setItem(STORAGE_KEY, language).catch(() => {});
  },
};
