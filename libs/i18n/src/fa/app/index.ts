import {
  account,
  articles,
  assistant,
  calendar,
  chat,
  community,
  cycle,
  home,
  shell,
  shop,
  stories,
  support,
  telehealth,
} from './features';
import { mergeTranslations } from './mergeTranslations';

/**
 * The texts of the app's own screens and components. Don't remove spaces at the start or end of a text: screens join
 * such texts with numbers or other texts.
 */
export const appTranslations = mergeTranslations(
  shell.appTranslations,
  account.appTranslations,
  cycle.appTranslations,
  calendar.appTranslations,
  home.appTranslations,
  stories.appTranslations,
  articles.appTranslations,
  support.appTranslations,
  community.appTranslations,
  chat.appTranslations,
  telehealth.appTranslations,
  assistant.appTranslations,
  shop.appTranslations,
);

/** The texts of components that several features share. */
export const sharedTranslations = mergeTranslations(
  shell.sharedTranslations,
  community.sharedTranslations,
  chat.sharedTranslations,
  telehealth.sharedTranslations,
  shop.sharedTranslations,
);

/** The translation keys of the titles that the browser shows for each screen. */
export type ScreenTitleKey = keyof typeof appTranslations.NAVIGATOR.TITLES;
