export { Trans, useTranslation as useLanguage } from 'react-i18next';
export type { ScreenTitleKey } from './fa/app';
export { addResourceBundle, i18n as default, languageResources } from './i18n';
export { Language, Namespace } from './namespaces';
