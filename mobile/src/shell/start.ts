import { isWeb, storage } from '@mirvela/core';
import { clearTab } from '@mirvela/core/src/device/clearHers';
import type { UserExperiments } from '@mirvela/data/src/account/types';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { prefetch } from '@mirvela/data/src/query/prefetch';
import { onSessionElsewhere } from '@mirvela/data/src/store/otherTabs';
import { sessionOptions } from '@mirvela/data/src/store/session';
import { beginAuth } from '@mirvela/data/src/store/slices';
import { persistor, store } from '@mirvela/data/src/store/store';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { OLD_REFRESH_KEY, onUnauthorized } from '../common/session';
import { readFirstScreen } from './firstScreen';

/** Older versions kept nothing but a refresh token, under a name of its own. It works once. */
async function takeOverOldSession() {
  const refresh = await storage.getItem(OLD_REFRESH_KEY);
  if (!refresh) return;
  if (!store.getState().auth.access) {
    store.dispatch(beginAuth({ refresh }));
    await FetchApi.refreshToken();
  }
  await storage.removeItem(OLD_REFRESH_KEY);
}

/** What the splash waits for, what would push the page down when it came later, and what that page reads. */
async function askForFirstScreen() {
  if (!isWeb) prefetch([URLS.VERSION_UPDATE]);
  else if (store.getState().auth.access) {
    prefetch([URLS.HOME, URLS.PROFILE, URLS.METADATA]);
    const [experiments] = prefetch<UserExperiments>([URLS.USER_EXPERIMENTS]);
    // Older servers answer six requests at a time: the page goes before what may be missing.
    await readFirstScreen(experiments?.then(({ data }) => data).catch(() => undefined));
    prefetch([URLS.BANNER, URLS.HOME_AD_BANNER]);
  }
}

async function start() {
  // Only the stored session tells whether anybody is signed in.
  await persistor.restored;
  // Else a page would go on with what the last user saw and write it to the account of the next.
  onSessionElsewhere(() => {
    clearTab();
    window.location.reload();
  });
  const options = { ...sessionOptions, onUnauthorized };
  const shop = SaleorFetchApi.initialize({ ...options, noTransform: true }).catch(() => undefined);
  await FetchApi.initialize(options)
    .then(takeOverOldSession)
    .then(() => shop)
    .then(askForFirstScreen)
    .catch(() => undefined);
}

let started: Promise<void> | undefined;

/** Makes the clients ready for requests, once. What fails here shows again in the first request. */
export function startClients() {
  started ??= start();
  return started;
}
