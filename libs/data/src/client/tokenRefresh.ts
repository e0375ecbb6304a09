import { withLock } from '@mirvela/core';
import type { AuthState } from '../store/slices';
import { readStoredState, waitForStorageWrites } from '../store/storedState';
import { getExpiryTimestamp } from './token';

let pendingRefresh: Promise<AuthState> | undefined;

/** The token refresh in progress, if any. All clients of the session share it. */
export const getPendingRefresh = () => pendingRefresh;

/**
 * Starts a token refresh, or returns the one in progress. A refresh token works only once, so the lock makes other tabs
 * wait until the new tokens are stored. They then use the stored tokens.
 */
export function startOrJoinRefresh(getNewTokens: () => Promise<AuthState>): Promise<AuthState> {
  pendingRefresh ??= new Promise<AuthState>((resolve, reject) => {
    withLock('session', async () => {
      await getNewTokens().then(resolve, reject);
      await waitForStorageWrites();
    }).catch(reject);
  }).finally(() => {
    pendingRefresh = undefined;
  });
  return pendingRefresh;
}

/**
 * Returns the stored tokens if they expire later than the given access token: then another tab has refreshed them.
 */
export async function readNewerTokens(accessToken: string | undefined): Promise<AuthState | undefined> {
  const { auth } = await readStoredState();
  if (!auth?.access) return undefined;
  return !accessToken || getExpiryTimestamp(auth.access) > getExpiryTimestamp(accessToken) ? auth : undefined;
}
