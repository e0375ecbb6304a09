import { sessionStorage } from '@mirvela/core';
import { isSending } from '@mirvela/data/src/query/client';
import { isAnythingKept } from '@mirvela/data/src/store/memory';
import { isAtWork } from '@mirvela/data/src/store/whileSignedIn';
import { reportsSent } from '@mirvela/telemetry';
import { HOME, nextStep } from './missingCode';

const KEY = 'missingCodeReload';

export function startAgain() {
  window.location.assign('/');
}

/** Whether a fresh page would take from her what she has written or is sending. */
export const isWriting = () =>
  isSending() ||
  isAtWork() ||
  isAnythingKept() ||
  [...document.querySelectorAll('textarea')].some(({ value }) => value);

/** Loads the app anew when that may mend the error, and tells whether it does. */
export function recover(error: unknown): boolean {
  const now = globalThis.Date.now();
  const step = nextStep(error, sessionStorage.getItem(KEY), now);
  if (step === undefined) return false;
  sessionStorage.setItem(KEY, `${now} ${step}`);
  // Where nothing is kept, a second failure could not be told from the first.
  if (sessionStorage.getItem(KEY) === null) return false;
  reportsSent().then(step === HOME ? startAgain : () => window.location.reload());
  return true;
}
