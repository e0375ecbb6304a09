import { createAction, type Dispatch } from '@reduxjs/toolkit';
import { readStoredState, type StoredSlices, writeStoredState } from './storedState';

type PersistedStore = {
  getState: () => StoredSlices;
  dispatch: Dispatch;
  subscribe: (listener: () => void) => unknown;
};

/** Puts what the device kept in the place of the slices. */
export const restoreState = createAction<Partial<StoredSlices>>('store/restore');

/** Keeps two slices of a store on the device, from the store's first moment on. */
export function persistSlices(store: PersistedStore) {
  const { auth: untouched } = store.getState();
  let known = store.getState();
  let restoring = false;

  async function read() {
    const stored = await readStoredState();
    // Who has signed in or out meanwhile knows better than the device.
    if (store.getState().auth !== untouched) return;
    restoring = true;
    store.dispatch(restoreState(stored));
    restoring = false;
  }

  store.subscribe(() => {
    const { auth, partner } = store.getState();
    const changed = {
      ...(auth !== known.auth && { auth }),
      ...(partner !== known.partner && { partner }),
    };
    known = { auth, partner };
    if (Object.keys(changed).length && !restoring) writeStoredState(changed, known);
  });

  return { restored: read() };
}
