import { type Id, path } from '../client/path';

export const REMINDER_URLS = {
  REMINDER: 'v2/period/non-oc-reminder/',
  REMINDER_DETAILS: (reminderId: Id) => path`v2/period/non-oc-reminder/${reminderId}/`,
};
