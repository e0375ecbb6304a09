import { sessionStorage } from '@mirvela/core';
import { isMutating } from '@mirvela/data/src/query/queryClient';
import { hasUnsavedInput } from '@mirvela/data/src/store/accountMemory';
import { hasSessionTasks } from '@mirvela/data/src/store/whileSignedIn';
import { flushReports } from '@mirvela/telemetry';
import { getNextRecoveryStep, HOME } from './chunkLoadError';

const KEY = 'missingCodeReload';

export function restartApp() {
  window.location.assign('/');
}

/** Whether a fresh page would take from her what she has written or is sending. */
export const isReloadUnsafe = () =>
  isMutating() ||
  hasSessionTasks() ||
  hasUnsavedInput() ||
  [...document.querySelectorAll('textarea')].some(({ value }) => value);

/** Loads the app anew when that may mend the error, and tells whether it does. */
export function recoverByReload(error: unknown): boolean {
  const now = globalThis.Date.now();
  const step = getNextRecoveryStep(error, sessionStorage.getItem(KEY), now);
  if (step === undefined) return false;
  sessionStorage.setItem(KEY, `${now} ${step}`);
  // Where nothing is kept, a second failure could not be told from the first.
  if (sessionStorage.getItem(KEY) === null) return false;
  flushReports().then(step === HOME ? restartApp : () => window.location.reload());
  return true;
}
