import type { LinkTarget } from '@mirvela/core';
import type { Id } from '../client/path';

/** An entry of her notifications. */
export type NotificationRecord = {
  id: Id;
  title?: string;
  body?: string;
  registrationDate?: string;
  /** A `NotificationIconType`, or one that is newer than this app. */
  notificationType?: string;
  /** Where a press leads, and the name under which it is counted. */
  payload?: LinkTarget & { clickInfo?: { inAppClickId?: Id } };
  /** The first says whether she has seen it. */
  notificationDetails?: { seen?: boolean }[];
};

/** A message that push did not bring. */
export type UndeliveredNotification = {
  notification: { title?: string; body?: string };
  data?: { payload?: LinkTarget; url?: string; [field: string]: unknown };
};
