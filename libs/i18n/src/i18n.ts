import i18n from 'i18next';
import { initReactI18next } from 'react-i18next';
import { fa } from './fa';
import type { Translations } from './fa/flattenTranslations';
import { languageDetector } from './languageDetector';
import { Language, type Namespace } from './namespaces';

/** The languages that the app has, each with its own name. */
export const languageResources = { [Language.Fa]: { translation: { LANGUAGE: 'فارسی' } } };

declare module 'i18next' {
  interface CustomTypeOptions {
    resources: typeof fa & (typeof languageResources)['fa'];
  }
}

i18n
  .use(languageDetector)
  .use(initReactI18next)
  .init({
    resources: languageResources,
    supportedLngs: Object.keys(languageResources),
    fallbackLng: Language.Fa,
    keySeparator: '.',
    interpolation: { escapeValue: false },
    react: { useSuspense: false, transSupportBasicHtmlNodes: false },
  });

/** Merges texts into a namespace: of two texts under one key the later one stays. */
export function addResourceBundle(language: Language, namespace: Namespace, texts: Translations) {
  i18n.addResourceBundle(language, namespace, texts, true, true);
}

for (const [namespace, texts] of Object.entries(fa))
  addResourceBundle(Language.Fa, namespace as Namespace, texts);

export { i18n };
