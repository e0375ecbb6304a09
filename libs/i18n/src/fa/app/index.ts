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
 * The texts of the app's own screens and components. Blanks at the ends of a text belong to it: screens join
 * it with values and neighbours.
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

/** The keys of the titles that screens give the page. */
export type ScreenTitle = keyof typeof mobile.NAVIGATOR.TITLES;
