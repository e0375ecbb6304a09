/**
 * Holds the notification paths. `NOTIFICATION_CLICK` lacks a final slash because
 * `useNotificationClickMutation` appends "/id/".
 */
export const NOTIFICATION_URLS = {
  NOTIFICATION: 'v1/notification/',
  NOTIFICATION_CLICK: 'v1/notification/click',
  NOTIFICATION_NOT_SENT_LIST: 'v1/notification/not-sent-notifications/',
  UNREAD_NOTIFICATION_COUNT: 'v1/notification/unread_notifications_count/',
};
