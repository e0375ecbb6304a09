/*
 * Defines the known values for how a notification is delivered and which icon type it has. Each
 * constant object shares its name with a union type of its values.
 */
import type { ValueOf } from '../valueOf';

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
