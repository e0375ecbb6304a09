import * as account from './account';
import * as articles from './articles';
import * as assistant from './assistant';
import * as calendar from './calendar';
import * as chat from './chat';
import * as community from './community';
import * as cycle from './cycle';
import * as home from './home';
import { join } from './join';
import * as shell from './shell';
import * as shop from './shop';
import * as stories from './stories';
import * as support from './support';
import * as telehealth from './telehealth';

/**
 * The texts of the app's own screens and components. Blanks at the ends of a text belong to it: screens join
 * it with values and neighbours.
 */
export const mobile = join(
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
export const sharedComponents = join(
  shell.sharedComponents,
  community.sharedComponents,
  chat.sharedComponents,
  telehealth.sharedComponents,
  shop.sharedComponents,
);
