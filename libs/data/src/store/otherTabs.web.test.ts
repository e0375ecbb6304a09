import { storage } from '@mirvela/core';
import { onSessionChangeInOtherTab } from './otherTabs.web';
import { updateAuth } from './slices';
import { store } from './store';
import { readStoredState, STATE_STORAGE_KEY, waitForStorageWrites } from './storedState';

/** Sends the storage event that this tab receives when another tab writes. */
const dispatchStorageEvent = (auth: object) => {
  const newValue = JSON.stringify({ auth: JSON.stringify(auth) });
  window.dispatchEvent(new StorageEvent('storage', { key: STATE_STORAGE_KEY, newValue }));
};

test('a suspended tab is notified if one user has signed out and another user has signed in', () => {
  const onChange = jest.fn();
  store.dispatch(updateAuth({ access: 'a' }));
  onSessionChangeInOtherTab(onChange);
  dispatchStorageEvent({ access: 'renewed' });
  expect(onChange).not.toHaveBeenCalled();
  storage.setItem(STATE_STORAGE_KEY, JSON.stringify({ auth: '{"access":"of another"}' }));
  dispatchStorageEvent({});
  dispatchStorageEvent({ access: 'of another' });
  expect(onChange).toHaveBeenCalledTimes(1);
});

test('a page restored by the Back button is notified if the user has signed out or another user has signed in', async () => {
  const onChange = jest.fn();
  onSessionChangeInOtherTab(onChange);
  store.dispatch(updateAuth({ access: 'a' }));
  const restorePage = async () => {
    await waitForStorageWrites();
    window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }));
    await readStoredState();
    await Promise.resolve();
  };
  await restorePage();
  // Another tab has refreshed the tokens of the same session.
  const { auth } = store.getState();
  await storage.setItem(
    STATE_STORAGE_KEY,
    JSON.stringify({ auth: JSON.stringify({ ...auth, access: 'b' }) }),
  );
  await restorePage();
  await storage.removeItem(STATE_STORAGE_KEY);
  await restorePage();
  expect(onChange).not.toHaveBeenCalled();
  for (const auth of ['{}', '{"access":"of another","signIn":2}']) {
    await storage.setItem(STATE_STORAGE_KEY, JSON.stringify({ auth }));
    await restorePage();
  }
  expect(onChange).toHaveBeenCalledTimes(2);
});
