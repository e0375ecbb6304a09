import { isWeb, storage } from '@mirvela/core';
import { clearUserSessionStorage } from '@mirvela/core/src/device/clearUserData';
import type { UserExperiments } from '@mirvela/data/src/account/types';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { prefetchPaths } from '@mirvela/data/src/query/prefetch';
import { onSessionChangeInOtherTab } from '@mirvela/data/src/store/otherTabs';
import { sessionOptions } from '@mirvela/data/src/store/sessionOptions';
import { startSession } from '@mirvela/data/src/store/slices';
import { persistor, store } from '@mirvela/data/src/store/store';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { LEGACY_REFRESH_TOKEN_KEY, onUnauthorized } from '../common/session';
import { prefetchFirstScreenData } from './firstScreen';

/** Older versions kept nothing but a refresh token, under a name of its own. It works once. */
async function takeOverOldSession() {
  const refresh = await storage.getItem(LEGACY_REFRESH_TOKEN_KEY);
  if (!refresh) return;
  if (!store.getState().auth.access) {
    store.dispatch(startSession({ refresh }));
    await FetchApi.refreshToken();
  }
  await storage.removeItem(LEGACY_REFRESH_TOKEN_KEY);
}

/** What the splash waits for, what would push the page down when it came later, and what that page reads. */
async function askForFirstScreen() {
  if (!isWeb) prefetchPaths([URLS.VERSION_UPDATE]);
  else if (store.getState().auth.access) {
    prefetchPaths([URLS.HOME, URLS.PROFILE, URLS.METADATA]);
    const [experiments] = prefetchPaths<UserExperiments>([URLS.USER_EXPERIMENTS]);
    // Older servers answer six requests at a time: the page goes before what may be missing.
    await prefetchFirstScreenData(experiments?.then(({ data }) => data).catch(() => undefined));
    prefetchPaths([URLS.BANNER, URLS.HOME_AD_BANNER]);
  }
}

async function start() {
  // Only the stored session tells whether anybody is signed in.
  await persistor.restored;
  // Else a page would go on with what the last user saw and write it to the account of the next.
  onSessionChangeInOtherTab(() => {
    clearUserSessionStorage();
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
export function initializeApiClients() {
  started ??= start();
  return started;
}
