import { store } from './store';
import { containsSession, readStoredState, STATE_STORAGE_KEY } from './storedState';

/** Calls back when the user has signed in or out in another tab. */
export function onSessionChangeInOtherTab(changed: () => void) {
  window.addEventListener('storage', ({ key, newValue }) => {
    // What was written then, not what stands there now: while this tab slept, someone else may have signed in.
    if (key === STATE_STORAGE_KEY && containsSession(newValue) !== Boolean(store.getState().auth.access))
      changed();
  });
  // Back may bring a page out of the browser's memory as it was left. Not every browser tells it what came meanwhile.
  window.addEventListener('pageshow', async ({ persisted }) => {
    // Where the browser keeps nothing, the page alone knows who is signed in.
    const { auth } = persisted ? await readStoredState() : {};
    const own = store.getState().auth;
    if (auth && (Boolean(auth.access) !== Boolean(own.access) || auth.signIn !== own.signIn)) changed();
  });
}
