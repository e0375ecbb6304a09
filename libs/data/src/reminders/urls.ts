/*
 * Builds the relative paths of the reminder list and single reminders.
 */
import { encodeUrl, type Id } from '../client/path';

export const REMINDER_URLS = {
  REMINDER: 'v2/period/non-oc-reminder/',
  REMINDER_DETAILS: (reminderId: Id) => encodeUrl`v2/period/non-oc-reminder/${reminderId}/`,
};
