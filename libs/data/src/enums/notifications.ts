/*
 * Defines the values for delivery, icons, inputs and links of notifications, as constants and as
 * types of the same names.
 */
import type { ValueOf } from './valueOf';

/**
 * Delivery types are numbers, while the other constants here are texts. `InApp` is therefore 1
 * here, 'IN_APP' as an icon and 'in-app' as a link, and these can't replace each other.
 */
export const DeliveryType = {
  InApp: 1,
  PushNotification: 2,
} as const;
export type DeliveryType = ValueOf<typeof DeliveryType>;

export const NotificationIconType = {
  InApp: 'IN_APP',
  InsightComment: 'INSIGHT_COMMENT',
  Insight: 'INSIGHT',
  PushNotification: 'PUSH_NOTIFICATION',
  Other: 'OTHER',
  NonOCReminder: 'NON_OC_REMINDER',
} as const;
export type NotificationIconType = ValueOf<typeof NotificationIconType>;

export const InputType = {
  Picker: 'picker',
  Choice: 'choice',
  DateCalendar: 'date_calendar',
} as const;
export type InputType = ValueOf<typeof InputType>;

export const LinkType = {
  InApp: 'in-app',
  External: 'external',
} as const;
export type LinkType = ValueOf<typeof LinkType>;
