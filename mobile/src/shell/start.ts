import { storage } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { onSessionElsewhere } from '@mirvela/data/src/store/otherTabs';
import { sessionOptions } from '@mirvela/data/src/store/session';
import { updateAuth } from '@mirvela/data/src/store/slices';
import { persistor, store } from '@mirvela/data/src/store/store';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { OLD_REFRESH_KEY, onUnauthorized } from './session';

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

/** Makes the clients ready for requests. What fails here shows again in the first request. */
export async function startClients() {
  // Only the stored session tells whether anybody is signed in.
  await persistor.restored;
  // Else a page would go on with what the last user saw and write it to the account of the next.
  onSessionElsewhere(() => window.location.reload());
  const options = { ...sessionOptions, onUnauthorized };
  await FetchApi.initialize(options)
    .then(takeOverOldSession)
    .catch(() => undefined);
  await SaleorFetchApi.initialize({ ...options, noTransform: true }).catch(() => undefined);
}
