import { safeSessionStorage } from '@mirvela/core';
import { isMutating } from '@mirvela/data/src/query/queryClient';
import { isSignedInTaskRunning } from '@mirvela/data/src/store/runWhileSignedIn';
import { hasUnsavedInput } from '@mirvela/data/src/store/unsavedInputs';
import { flushReports } from '@mirvela/telemetry';
import { getNextRecoveryStep, OPEN_HOME_STEP } from './chunkLoadError';

/** Stores the time and number of the last recovery step, so that the reloaded page continues with the next one. */
const RECOVERY_STEP_KEY = 'missingCodeReload';

export function openHomePage() {
  window.location.assign('/');
}

/** Whether reloading the page would delete the user's unsaved input or interrupt a request that sends data. */
export const wouldReloadLoseData = () =>
  isMutating() ||
  isSignedInTaskRunning() ||
  hasUnsavedInput() ||
  [...document.querySelectorAll('textarea')].some(({ value }) => value);

/**
 * If a file of the app's code couldn't be loaded, reloads the page or opens the home screen. Returns true if it does.
 */
export function recoverFromMissingCode(error: unknown): boolean {
  const now = globalThis.Date.now();
  const recoveryStep = getNextRecoveryStep(error, safeSessionStorage.getItem(RECOVERY_STEP_KEY), now);
  if (recoveryStep === undefined) return false;
  safeSessionStorage.setItem(RECOVERY_STEP_KEY, `${now} ${recoveryStep}`);
  // Without the stored step, the next page couldn't detect a repeated error and would reload forever.
  if (safeSessionStorage.getItem(RECOVERY_STEP_KEY) === null) return false;
  flushReports().then(recoveryStep === OPEN_HOME_STEP ? openHomePage : () => window.location.reload());
  return true;
}
