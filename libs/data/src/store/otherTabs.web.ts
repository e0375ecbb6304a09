import { store } from './store';
import { readStored, STORED_KEY } from './stored';

/** Calls back when the user has signed in or out in another tab. */
export function onSessionElsewhere(changed: () => void) {
  window.addEventListener('storage', async ({ key }) => {
    if (key !== STORED_KEY) return;
    const { auth } = await readStored();
    if (Boolean(auth?.access) !== Boolean(store.getState().auth.access)) changed();
  });
}
