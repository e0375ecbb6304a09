import { createAction, type Dispatch } from '@reduxjs/toolkit';
import { readStoredState, type StoredSlices, writeStoredState } from './storedState';

type PersistedStore = {
  getState: () => StoredSlices;
  dispatch: Dispatch;
  subscribe: (listener: () => void) => unknown;
};

/** Replaces slices of the store with those that were stored on the device. */
export const restoreState = createAction<Partial<StoredSlices>>('store/restore');

/** Restores the slices `auth` and `partner` from the device, and stores them whenever they change. */
export function persistSlices(store: PersistedStore) {
  const { auth: initialAuth } = store.getState();
  let previousSlices = store.getState();
  let isRestoring = false;

  async function restore() {
    const stored = await readStoredState();
    // If the user signed in or out during the read, the stored session is outdated.
    if (store.getState().auth !== initialAuth) return;
    isRestoring = true;
    store.dispatch(restoreState(stored));
    isRestoring = false;
  }

  store.subscribe(() => {
    const { auth, partner } = store.getState();
    const changedSlices = {
      ...(auth !== previousSlices.auth && { auth }),
      ...(partner !== previousSlices.partner && { partner }),
    };
    previousSlices = { auth, partner };
    if (Object.keys(changedSlices).length && !isRestoring) writeStoredState(changedSlices, previousSlices);
  });

  return { restored: restore() };
}
