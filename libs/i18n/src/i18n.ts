import i18n from 'i18next';
import { initReactI18next } from 'react-i18next';
import { fa } from './fa';
import type { Translations } from './fa/flattenTranslations';
import { languageDetector } from './languageDetector';
import { Language, type Namespace } from './namespaces';

/** The supported languages. `LANGUAGE` is the language's name in that language. */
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

/** Adds texts to a namespace. If a key already exists, the new text replaces the old one. */
export function addResourceBundle(language: Language, namespace: Namespace, texts: Translations) {
  i18n.addResourceBundle(language, namespace, texts, true, true);
}

for (const [namespace, texts] of Object.entries(fa))
  addResourceBundle(Language.Fa, namespace as Namespace, texts);

export { i18n };
