import { ACCOUNT_URLS } from './urls/account';
import { COMMUNITY_URLS } from './urls/community';
import { CONSOLE_URLS } from './urls/console';
import { CONTENT_URLS } from './urls/content';
import { CYCLE_URLS } from './urls/cycle';
import { GUIDED_URLS } from './urls/guided';
import { PARTNER_URLS } from './urls/partner';
import { PAYMENT_URLS } from './urls/payment';
import { SHOP_URLS } from './urls/shop';
import { TELEHEALTH_URLS } from './urls/telehealth';

/**
 * Every path of the gateway, relative to its "/api/". A path is also the first element of the query keys of
 * what it reads.
 */
export const URLS = {
  ...ACCOUNT_URLS,
  ...CYCLE_URLS,
  ...CONTENT_URLS,
  ...PARTNER_URLS,
  ...COMMUNITY_URLS,
  ...TELEHEALTH_URLS,
  ...PAYMENT_URLS,
  ...GUIDED_URLS,
  ...SHOP_URLS,
  ...CONSOLE_URLS,
};
