import { storage } from '@mirvela/core';
import { FetchApi, persistor, sessionOptions } from '@mirvela/data';
import { SaleorFetchApi } from '@mirvela/shop';
import { OLD_REFRESH_KEY, onUnauthorized } from './session';

/** Makes the clients ready for requests. What fails here shows again in the first request. */
export async function startClients() {
  // Only the stored session tells whether anybody is signed in.
  await persistor.restored;
  const old = await storage.getItem(OLD_REFRESH_KEY).catch(() => null);
  const getRefresh = () => sessionOptions.getRefresh() || old || undefined;
  const options = { ...sessionOptions, getRefresh, onUnauthorized };
  try {
    await FetchApi.initialize(options);
    if (old) await FetchApi.refreshToken();
  } catch {}
  await SaleorFetchApi.initialize({ ...options, noTransform: true }).catch(() => undefined);
}
