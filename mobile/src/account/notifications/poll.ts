import { foregroundState, isDev, isWeb, network, PushNotification } from '@mirvela/core';
import { backgroundTask } from '@mirvela/core/src/device/backgroundTask';
import { createNotificationChannel, showNotification } from '@mirvela/core/src/device/localNotification';
import { FetchApiClass } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import type { UndeliveredNotification } from '@mirvela/data/src/notifications/types';
import { signedInClientOptions } from '@mirvela/data/src/store/signedInClientOptions';
import type { AuthState } from '@mirvela/data/src/store/slices';
import {
  readStoredState,
  replaceStoredAuth,
  waitForStorageWrites,
} from '@mirvela/data/src/store/storedState';

/** When the phone's system runs the background task that polls for notifications. */
export const backgroundServiceConfig = {
  /** In minutes. The system may wait longer. */
  minimumFetchInterval: 30,
  enableHeadless: true,
  startOnBoot: true,
  stopOnTerminate: false,
  requiresBatteryNotLow: true,
};

type UndeliveredResponse = { results: UndeliveredNotification[] };

/** Uses the session from the device's storage, because the app's store may still be empty in the background. */
async function fetchUndeliveredNotifications(storedSession: AuthState): Promise<UndeliveredNotification[]> {
  let session = storedSession;

  const client = new FetchApiClass();
  await client.initialize({
    ...signedInClientOptions,
    getAccess: () => session.access,
    getRefresh: () => session.refresh,
    onUpdateAuth({ access, refresh }) {
      const previousSession = session;
      session = {
        ...previousSession,
        access: access || previousSession.access,
        refresh: refresh || previousSession.refresh,
      };
      replaceStoredAuth(previousSession, session);
    },
    onUnauthorized: () => replaceStoredAuth(session, {}),
  });
  try {
    const { data } = await client.get<UndeliveredResponse>(URLS.NOTIFICATION_NOT_SENT_LIST);
    return data.results;
  } finally {
    // The system may stop the app when the task finishes. Refreshed tokens must be stored before that.
    await waitForStorageWrites();
  }
}

async function showUndeliveredNotifications() {
  if (isDev || isWeb || foregroundState.isActive() || !(await network.isInternetReachable())) return;
  const { auth } = await readStoredState();
  const { access: accessToken } = auth ?? {};
  if (!auth || !accessToken || !(await PushNotification.checkPermission())) return;
  const notifications = await fetchUndeliveredNotifications(auth);
  // Show nothing if the user has signed out in the meantime, because another person could read the notifications.
  const { access: latestAccessToken } = (await readStoredState()).auth ?? {};
  if (!latestAccessToken) return;
  const channelId = await createNotificationChannel();
  for (const { notification, data } of notifications)
    await showNotification(channelId, {
      ...notification,
      data: { ...data, payload: JSON.stringify(data?.payload ?? {}) },
    });
}

/**
 * Shows notifications that push did not deliver. The system calls this while the app is in the background or closed.
 */
export async function pollPushNotificationHeadlessTask({ taskId }: { taskId: string }): Promise<void> {
  try {
    await showUndeliveredNotifications();
  } catch {
    // Ignore the error, because the next run polls again.
  } finally {
    backgroundTask.finish(taskId);
  }
}
