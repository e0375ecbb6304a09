import { isWeb, storage } from '@mirvela/core';
import { clearUserSessionStorage } from '@mirvela/core/src/device/clearUserData';
import type { UserExperiments } from '@mirvela/data/src/account/types';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { prefetchPaths } from '@mirvela/data/src/query/prefetch';
import { onSessionChangeInOtherTab } from '@mirvela/data/src/store/otherTabs';
import { signedInClientOptions } from '@mirvela/data/src/store/signedInClientOptions';
import { startSession } from '@mirvela/data/src/store/slices';
import { persistor, store } from '@mirvela/data/src/store/store';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { LEGACY_REFRESH_TOKEN_KEY, onUnauthorized } from '../common/session';
import { prefetchFirstScreenData } from './firstScreen';

/**
 * Older app versions stored only a refresh token. Exchange it for a session, then delete it: the server accepts it
 * only once.
 */
async function migrateLegacySession() {
  const refreshToken = await storage.getItem(LEGACY_REFRESH_TOKEN_KEY);
  if (!refreshToken) return;
  if (!store.getState().auth.access) {
    store.dispatch(startSession({ refresh: refreshToken }));
    await FetchApi.refreshToken();
  }
  await storage.removeItem(LEGACY_REFRESH_TOKEN_KEY);
}

/**
 * Prefetches the data that the splash waits for, the data of the first screen, and the banners, which would move the
 * page down if they appeared later.
 */
async function prefetchStartupData() {
  if (!isWeb) prefetchPaths([URLS.VERSION_UPDATE]);
  else if (store.getState().auth.access) {
    prefetchPaths([URLS.HOME, URLS.PROFILE, URLS.METADATA]);
    const [experiments] = prefetchPaths<UserExperiments>([URLS.USER_EXPERIMENTS]);
    // Over HTTP/1.1, browsers send only six requests at a time. Send those of the first screen before the optional
    // ones.
    await prefetchFirstScreenData(experiments?.then(({ data }) => data).catch(() => undefined));
    prefetchPaths([URLS.BANNER, URLS.HOME_AD_BANNER]);
  }
}

async function initialize() {
  // Wait until the store is restored from the device. Before that, it doesn't contain the user's session.
  await persistor.restored;
  // Reload if another tab signs out or changes the user. Otherwise this page could save the old user's data to the new
  // account.
  onSessionChangeInOtherTab(() => {
    clearUserSessionStorage();
    window.location.reload();
  });
  const options = { ...signedInClientOptions, onUnauthorized };
  const shopClientPromise = SaleorFetchApi.initialize({ ...options, noTransform: true }).catch(
    () => undefined,
  );
  await FetchApi.initialize(options)
    .then(migrateLegacySession)
    .then(() => shopClientPromise)
    .then(prefetchStartupData)
    .catch(() => undefined);
}

let initialization: Promise<void> | undefined;

/** Initializes the API clients once. Errors are ignored here: the first request will fail, too, and shows its error. */
export function initializeApiClients() {
  initialization ??= initialize();
  return initialization;
}
