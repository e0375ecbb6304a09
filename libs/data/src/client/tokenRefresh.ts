import { withLock } from '@mirvela/core';
import { CanceledError } from 'axios';
import { FetchApiError, getErrorCode } from '../errors/errors';
import type { AuthState } from '../store/slices';
import { waitForStorageWrites } from '../store/storedState';
import { REFRESH_TIMEOUT } from './constants';
import type { FetchApiClass } from './FetchApi';
import { getExpiryTimestamp } from './token';

type TokenRefresh = {
  /** The refresh token at the start. Another user may have signed in since. */
  refreshToken?: string;
  newTokens: Promise<AuthState>;
  /** The clients that have already received the new tokens, and the one that requests them. */
  informedClients: Set<FetchApiClass>;
};

/** The refreshes in progress. A refresh token works only once, so clients of the same session share a refresh. */
const pendingRefreshes = new Map<unknown, TokenRefresh>();

/**
 * Clients with the same key have the same session. The app's own clients can't be compared by their refresh tokens: if
 * the background task has refreshed the stored tokens, the store still contains the old ones.
 */
const getRefreshKey = (client: FetchApiClass): unknown =>
  client.readStoredTokens ?? (client.getRefresh?.() || client.refreshCallback || client);

export function getPendingRefresh(client: FetchApiClass): Promise<AuthState> | undefined {
  const refresh = pendingRefreshes.get(getRefreshKey(client));
  return refresh?.refreshToken === client.getRefresh?.() ? refresh?.newTokens : undefined;
}

/** The result changes if the user signs out or another user signs in. It also changes after a refresh. */
const getSessionKey = ({ getAccess, getRefresh }: FetchApiClass) =>
  `${Boolean(getAccess?.())} ${getRefresh?.()}`;

/** Call this after a request for new tokens. Its result may belong to the session of a previous user. */
function throwIfSessionChanged(client: FetchApiClass, previousSessionKey: string) {
  if (getSessionKey(client) !== previousSessionKey) throw new CanceledError();
}

function saveTokens(client: FetchApiClass, newTokens: AuthState, previousSessionKey: string) {
  throwIfSessionChanged(client, previousSessionKey);
  client.onUpdateAuth?.(newTokens);
  return newTokens;
}

/** Returns the stored tokens if they expire later than the current ones: then they have been refreshed elsewhere. */
async function loadNewerStoredTokens(client: FetchApiClass, previousSessionKey: string) {
  if (!client.readStoredTokens) return undefined;
  const storedTokens = await client.readStoredTokens();
  throwIfSessionChanged(client, previousSessionKey);
  const areNewer = getExpiryTimestamp(storedTokens?.access) > getExpiryTimestamp(client.getAccess?.());
  return storedTokens && areNewer ? saveTokens(client, storedTokens, previousSessionKey) : undefined;
}

async function getNewTokens(client: FetchApiClass, previousSessionKey: string): Promise<AuthState> {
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
    return saveTokens(client, data, sessionKey);
  } catch (error) {
    if (getErrorCode(error) !== FetchApiError.Unauthorized) throw error;
    // Without the Web Locks API, another tab may have used the same refresh token at the same time. Give it a moment to
    // store the new tokens, then use those.
    await new Promise((resolve) => setTimeout(resolve, 300));
    const newerTokens = await loadNewerStoredTokens(client, sessionKey);
    if (newerTokens) return newerTokens;
    throwIfSessionChanged(client, sessionKey);
    client.handleRejectedSession();
    throw error;
  }
}

/** The lock makes other tabs wait until the new tokens are stored. They then use the stored tokens. */
const getNewTokensWithLock = (client: FetchApiClass, sessionKey: string) =>
  new Promise<AuthState>((resolve, reject) => {
    withLock('session', async () => {
      await getNewTokens(client, sessionKey).then(resolve, reject);
      await waitForStorageWrites();
    }).catch(reject);
  });

/** Refreshes the tokens of a client, or waits for the refresh in progress. */
export async function refreshTokens(client: FetchApiClass): Promise<AuthState> {
  const sessionKey = getSessionKey(client);
  const refreshKey = getRefreshKey(client);
  const refresh = pendingRefreshes.get(refreshKey) ?? {
    refreshToken: client.getRefresh?.(),
    newTokens: getNewTokensWithLock(client, sessionKey).finally(() => pendingRefreshes.delete(refreshKey)),
    informedClients: new Set([client]),
  };
  pendingRefreshes.set(refreshKey, refresh);
  const newTokens = await refresh.newTokens;
  // The client that has refreshed the tokens may store them elsewhere. This client's refresh token no longer works.
  if (!refresh.informedClients.has(client) && client.getAccess?.() !== newTokens.access) {
    refresh.informedClients.add(client);
    saveTokens(client, newTokens, sessionKey);
  }
  return newTokens;
}
