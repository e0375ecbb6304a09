import { sessionStorage } from '@mirvela/core';
import { reportsSent } from '@mirvela/telemetry';
import { mayReload } from './missingCode';

const KEY = 'missingCodeReload';

export function startAgain() {
  window.location.assign('/');
}

/** Loads the app anew when that may mend the error, and tells whether it does. */
export function recover(error: unknown): boolean {
  const now = globalThis.Date.now();
  if (!mayReload(error, Number(sessionStorage.getItem(KEY)), now)) return false;
  sessionStorage.setItem(KEY, String(now));
  // Where nothing is kept, a second failure could not be told from the first.
  if (sessionStorage.getItem(KEY) === null) return false;
  reportsSent().then(startAgain);
  return true;
}
