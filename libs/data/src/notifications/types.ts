import type { LinkTarget } from '@mirvela/core';
import type { Id } from '../client/path';

export type NotificationRecord = {
  id: Id;
  title?: string;
  body?: string;
  registrationDate?: string;
  /** A `NotificationIconType`, or a type that this version of the app doesn't know. */
  notificationType?: string;
  /** The link that a press opens. `inAppClickId` identifies the notification when the press is reported. */
  payload?: LinkTarget & { clickInfo?: { inAppClickId?: Id } };
  /** Only the first entry counts: it says whether the user has seen the notification. */
  notificationDetails?: { seen?: boolean }[];
};

/** A notification that push messaging failed to deliver. The app polls the server for them. */
export type UndeliveredNotification = {
  notification: { title?: string; body?: string };
  data?: { payload?: LinkTarget; url?: string; [field: string]: unknown };
};
