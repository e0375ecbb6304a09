import type { AnyDomain } from '../domain.ts';
import * as account from './account/index.ts';
import * as articles from './articles/index.ts';
import { assistant } from './assistant.ts';
import { bank } from './bank.ts';
import * as chat from './chat/index.ts';
import * as community from './community/index.ts';
import * as cycle from './cycle/index.ts';
import * as frame from './frame/index.ts';
import { kit } from './kit.ts';
import { layouts } from './layouts.ts';
import * as map from './map/index.ts';
import { notifications } from './notifications.ts';
import { partner } from './partner.ts';
import * as payment from './payment/index.ts';
import { pictures } from './pictures.ts';
import { reminders } from './reminders.ts';
import * as shop from './shop/index.ts';
import { stories } from './stories.ts';
import * as support from './support/index.ts';
import { survey } from './survey.ts';
import * as telehealth from './telehealth/index.ts';
import { telemetry } from './telemetry.ts';
import { updates } from './updates.ts';
import { appVersion } from './version.ts';

// biome-ignore format: one line for each domain, so that parallel changes don't cause merge conflicts
export const domains: AnyDomain[] = [
  ...Object.values(account),
  ...Object.values(articles),
  assistant,
  bank,
  ...Object.values(chat),
  ...Object.values(community),
  ...Object.values(cycle),
  ...Object.values(frame),
  kit,
  layouts,
  ...Object.values(map),
  notifications,
  partner,
  ...Object.values(payment),
  pictures,
  reminders,
  ...Object.values(shop),
  stories,
  ...Object.values(support),
  survey,
  ...Object.values(telehealth),
  telemetry,
  updates,
  appVersion,
];
