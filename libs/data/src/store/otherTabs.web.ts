import { store } from './store';
import { containsSession, readStoredState, STATE_STORAGE_KEY } from './storedState';

/** Calls `onChange` when the user has signed in or out in another tab. */
export function onSessionChangeInOtherTab(onChange: () => void) {
  window.addEventListener('storage', ({ key, newValue }) => {
    // Check the value of the event, not the current value in storage: while this tab was suspended, one user may have
    // signed out and another user may have signed in.
    if (key === STATE_STORAGE_KEY && containsSession(newValue) !== Boolean(store.getState().auth.access))
      onChange();
  });
  // The Back button can restore a page from the browser's back/forward cache. Such a page may have missed storage
  // events, so compare the sessions.
  window.addEventListener('pageshow', async ({ persisted }) => {
    // Without a stored session, for example if the browser blocks storage, keep the session of this page.
    const { auth } = persisted ? await readStoredState() : {};
    const currentAuth = store.getState().auth;
    if (!auth) return;
    const { signIn: storedSignInId } = auth;
    const { signIn: currentSignInId } = currentAuth;
    if (Boolean(auth.access) !== Boolean(currentAuth.access) || storedSignInId !== currentSignInId)
      onChange();
  });
}
