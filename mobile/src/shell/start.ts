import { isWeb, storage } from '@mirvela/core';
import { clearTab } from '@mirvela/core/src/device/clearHers';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { prefetch } from '@mirvela/data/src/query/prefetch';
import { onSessionElsewhere } from '@mirvela/data/src/store/otherTabs';
import { sessionOptions } from '@mirvela/data/src/store/session';
import { updateAuth } from '@mirvela/data/src/store/slices';
import { persistor, store } from '@mirvela/data/src/store/store';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { OLD_REFRESH_KEY, onUnauthorized } from '../common/session';

/** Older versions kept nothing but a refresh token, under a name of its own. It works once. */
async function takeOverOldSession() {
  const refresh = await storage.getItem(OLD_REFRESH_KEY);
  if (!refresh) return;
  if (!store.getState().auth.access) {
    store.dispatch(updateAuth({ refresh }));
    await FetchApi.refreshToken();
  }
  await storage.removeItem(OLD_REFRESH_KEY);
}

/** What the splash waits for, and what would push the dial down when it came later. */
function askForFirstScreen() {
  if (!isWeb) prefetch([URLS.VERSION_UPDATE]);
  else if (store.getState().auth.access)
    prefetch([
      URLS.HOME,
      URLS.PROFILE,
      URLS.METADATA,
      URLS.BANNER,
      URLS.USER_EXPERIMENTS,
      URLS.HOME_AD_BANNER,
    ]);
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
  await FetchApi.initialize(options)
    .then(takeOverOldSession)
    .then(askForFirstScreen)
    .catch(() => undefined);
  await SaleorFetchApi.initialize({ ...options, noTransform: true }).catch(() => undefined);
}

let started: Promise<void> | undefined;

/** Makes the clients ready for requests, once. What fails here shows again in the first request. */
export function startClients() {
  started ??= start();
  return started;
}
