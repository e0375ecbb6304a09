import { ACCOUNT_URLS } from '../account/urls';
import { ARTICLE_URLS } from '../articles/urls';
import { ASSISTANT_URLS } from '../assistant/urls';
import { COMMUNITY_URLS } from '../community/urls';
import { CONSOLE_URLS } from '../console/urls';
import { CYCLE_URLS } from '../cycle/urls';
import { BANNER_AND_BADGE_URLS } from '../frame/urls';
import { LAYOUT_URLS } from '../layouts/urls';
import { NOTIFICATION_URLS } from '../notifications/urls';
import { PARTNER_URLS } from '../partner/urls';
import { PAYMENT_URLS } from '../payment/urls';
import { REMINDER_URLS } from '../reminders/urls';
import { SHOP_URLS } from '../shop/urls';
import { STORY_URLS } from '../stories/urls';
import { SUPPORT_URLS } from '../support/urls';
import { SURVEY_URLS } from '../survey/urls';
import { TELEHEALTH_URLS } from '../telehealth/urls';
import { VERSION_URLS } from '../version/urls';

/** All paths of the API server, relative to "/api/". Query keys begin with the path that the query reads. */
export const URLS = {
  ...ACCOUNT_URLS,
  ...ARTICLE_URLS,
  ...ASSISTANT_URLS,
  ...COMMUNITY_URLS,
  ...CONSOLE_URLS,
  ...CYCLE_URLS,
  ...BANNER_AND_BADGE_URLS,
  ...LAYOUT_URLS,
  ...NOTIFICATION_URLS,
  ...PARTNER_URLS,
  ...PAYMENT_URLS,
  ...REMINDER_URLS,
  ...SHOP_URLS,
  ...STORY_URLS,
  ...SUPPORT_URLS,
  ...SURVEY_URLS,
  ...TELEHEALTH_URLS,
  ...VERSION_URLS,
};
