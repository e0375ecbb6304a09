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
export const mobile = mergeTranslations(
  shell.mobile,
  account.mobile,
  cycle.mobile,
  calendar.mobile,
  home.mobile,
  stories.mobile,
  articles.mobile,
  support.mobile,
  community.mobile,
  chat.mobile,
  telehealth.mobile,
  assistant.mobile,
  shop.mobile,
);

/** The texts of components that several features share. */
export const sharedComponents = mergeTranslations(
  shell.sharedComponents,
  community.sharedComponents,
  chat.sharedComponents,
  telehealth.sharedComponents,
  shop.sharedComponents,
);

/** The translation keys of the titles that the browser shows for each screen. */
export type ScreenTitle = keyof typeof mobile.NAVIGATOR.TITLES;
