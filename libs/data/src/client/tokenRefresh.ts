import { withLock } from '@mirvela/core';
import { CanceledError } from 'axios';
import { FetchApiError, getErrorCode } from '../errors/errors';
import type { AuthState } from '../store/slices';
import { waitForStorageWrites } from '../store/storedState';
import { REFRESH_TIMEOUT } from './constants';
import type { FetchApiClass } from './FetchApi';
import { getExpiryTimestamp } from './token';

/** The refreshes in progress, by session. A refresh token works only once, so clients of a session share a refresh. */
const pendingRefreshes = new Map<unknown, Promise<AuthState>>();

/** Clients with the same refresh token have the same session. A sign-out, a sign-in and a refresh change the key. */
function getSessionKey(client: FetchApiClass): unknown {
  const refreshToken = client.getRefresh?.();
  return refreshToken ? `${Boolean(client.getAccess?.())} ${refreshToken}` : client;
}

export const getPendingRefresh = (client: FetchApiClass) => pendingRefreshes.get(getSessionKey(client));

/** Call this before using new tokens. They may belong to the session of a previous user. */
function throwIfSessionChanged(client: FetchApiClass, previousSessionKey: unknown) {
  if (getSessionKey(client) !== previousSessionKey) throw new CanceledError();
}

/** Returns the stored tokens if they expire later than the current ones: then they have been refreshed elsewhere. */
async function loadNewerStoredTokens(client: FetchApiClass, sessionKey: unknown) {
  const storedTokens = await client.readStoredTokens?.();
  throwIfSessionChanged(client, sessionKey);
  const areNewer = getExpiryTimestamp(storedTokens?.access) > getExpiryTimestamp(client.getAccess?.());
  if (!storedTokens || !areNewer) return undefined;
  const pendingRefresh = pendingRefreshes.get(sessionKey);
  client.onUpdateAuth?.(storedTokens);
  // The stored tokens may have expired, too. Without the new key, the next request would start a second refresh.
  if (pendingRefresh) pendingRefreshes.set(getSessionKey(client), pendingRefresh);
  return storedTokens;
}

async function getNewTokens(client: FetchApiClass, previousSessionKey: unknown): Promise<AuthState> {
  const storedTokens = await loadNewerStoredTokens(client, previousSessionKey);
  if (storedTokens && !client.isTokenExpired()) return storedTokens;
  if (client.refreshCallback) return client.refreshCallback();
  // Newer stored tokens have changed the key.
  const sessionKey = getSessionKey(client);
  try {
    const { data } = await client.instance.post<AuthState>(
      client.refreshURL,
      { refresh: client.getRefresh?.() },
      { ignoreRefreshToken: true, timeout: REFRESH_TIMEOUT },
    );
    throwIfSessionChanged(client, sessionKey);
    client.onUpdateAuth?.(data);
    return data;
  } catch (error) {
    if (getErrorCode(error) !== FetchApiError.Unauthorized) throw error;
    // Without the Web Locks API, another tab may have used the same refresh token at the same time. Give it a moment to
    // store the new tokens, then use those.
    await new Promise((resolve) => setTimeout(resolve, 300));
    const newerTokens = await loadNewerStoredTokens(client, sessionKey);
    if (newerTokens) return newerTokens;
    client.handleRejectedSession();
    throw error;
  }
}

/**
 * The lock makes other tabs wait until the new tokens are stored, and on phones also the background task. They then use
 * the stored tokens.
 */
const getNewTokensWithLock = (client: FetchApiClass, sessionKey: unknown) =>
  new Promise<AuthState>((resolve, reject) => {
    withLock('session', async () => {
      await getNewTokens(client, sessionKey).then(resolve, reject);
      await waitForStorageWrites();
    }).catch(reject);
  });

/** Refreshes the tokens of a client, or waits for the refresh in progress. */
export async function refreshTokens(client: FetchApiClass): Promise<AuthState> {
  const sessionKey = getSessionKey(client);
  const pendingRefresh = pendingRefreshes.get(sessionKey);
  if (!pendingRefresh) {
    const refresh = getNewTokensWithLock(client, sessionKey).finally(() => {
      // `loadNewerStoredTokens` may have registered the refresh under a second key.
      for (const [key, registeredRefresh] of pendingRefreshes)
        if (registeredRefresh === refresh) pendingRefreshes.delete(key);
    });
    pendingRefreshes.set(sessionKey, refresh);
    return refresh;
  }
  const newTokens = await pendingRefresh;
  // The other client may store its tokens elsewhere. The refresh token of this client then no longer works.
  if (getSessionKey(client) === sessionKey && client.getAccess?.() !== newTokens.access)
    client.onUpdateAuth?.(newTokens);
  return newTokens;
}
