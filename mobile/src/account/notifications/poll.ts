import { appState, isDev, isWeb, network, PushNotification } from '@mirvela/core';
import { backgroundTask } from '@mirvela/core/src/device/backgroundTask';
import { createNotificationChannel, showNotification } from '@mirvela/core/src/device/localNotification';
import { FetchApiClass } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import type { UndeliveredNotification } from '@mirvela/data/src/notifications/types';
import { sessionOptions } from '@mirvela/data/src/store/sessionOptions';
import type { AuthState } from '@mirvela/data/src/store/slices';
import {
  readStoredState,
  replaceStoredAuth,
  waitForStorageWrites,
} from '@mirvela/data/src/store/storedState';

export const backgroundServiceConfig = {
  /** Minutes. The system may wait longer. */
  minimumFetchInterval: 30,
  enableHeadless: true,
  startOnBoot: true,
  stopOnTerminate: false,
  requiresBatteryNotLow: true,
};

type Answer = { results: UndeliveredNotification[] };

/** Asks with the stored session: the app's own store may not have been filled. */
async function undelivered(auth: AuthState): Promise<UndeliveredNotification[]> {
  let session = auth;

  const client = new FetchApiClass();
  await client.initialize({
    ...sessionOptions,
    getAccess: () => session.access,
    getRefresh: () => session.refresh,
    onUpdateAuth({ access, refresh }) {
      const before = session;
      session = { ...before, access: access || before.access, refresh: refresh || before.refresh };
      replaceStoredAuth(before, session);
    },
    onUnauthorized: () => replaceStoredAuth(session, {}),
  });
  try {
    const { data } = await client.instance.get<Answer>(URLS.NOTIFICATION_NOT_SENT_LIST);
    return data.results;
  } finally {
    await waitForStorageWrites();
  }
}

async function poll() {
  if (isDev || isWeb || appState.isActive() || !(await network.isInternetReachable())) return;
  const { auth } = await readStoredState();
  if (!auth?.access || !(await PushNotification.checkPermission())) return;
  const messages = await undelivered(auth);
  // Whoever has signed out meanwhile leaves nothing for others to read.
  if (!(await readStoredState()).auth?.access) return;
  const channelId = await createNotificationChannel();
  for (const { notification, data } of messages)
    await showNotification(channelId, {
      ...notification,
      data: { ...data, payload: JSON.stringify(data?.payload ?? {}) },
    });
}

/** Shows what push did not bring. It runs while the app is behind others or closed. */
export async function pollPushNotificationHeadlessTask({ taskId }: { taskId: string }): Promise<void> {
  try {
    await poll();
  } catch {
    // The next run asks again.
  } finally {
    backgroundTask.finish(taskId);
  }
}
