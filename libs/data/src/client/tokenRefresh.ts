import { withLock } from '@mirvela/core';
import type { AuthState } from '../store/slices';
import { readStoredState, waitForStorageWrites } from '../store/storedState';
import { getExpirySeconds } from './token';

let running: Promise<AuthState> | undefined;

/** The renewal in flight. There is one for the session, whichever client began it. */
export const getPendingRefresh = () => running;

/**
 * Begins a renewal or joins the one in flight. A refresh token works once: the lock keeps other tabs waiting until
 * the new pair is stored, where they find it.
 */
export function refreshOnce(renew: () => Promise<AuthState>): Promise<AuthState> {
  running ??= new Promise<AuthState>((resolve, reject) => {
    withLock('session', async () => {
      await renew().then(resolve, reject);
      await waitForStorageWrites();
    }).catch(reject);
  }).finally(() => {
    running = undefined;
  });
  return running;
}

/** The stored pair, when its access token outlives the given one: another tab has renewed the session. */
export async function readNewerTokens(access: string | undefined): Promise<AuthState | undefined> {
  const { auth } = await readStoredState();
  if (!auth?.access) return undefined;
  return !access || getExpirySeconds(auth.access) > getExpirySeconds(access) ? auth : undefined;
}
