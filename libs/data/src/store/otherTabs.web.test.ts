import { storage } from '@mirvela/core';
import { onSessionChangeInOtherTab } from './otherTabs.web';
import { updateAuth } from './slices';
import { store } from './store';
import { readStoredState, STATE_STORAGE_KEY, waitForStorageWrites } from './storedState';

/** Another tab's write, as this one hears of it. */
const tell = (auth: object) => {
  const newValue = JSON.stringify({ auth: JSON.stringify(auth) });
  window.dispatchEvent(new StorageEvent('storage', { key: STATE_STORAGE_KEY, newValue }));
};

test('a tab that slept while one user left and another came hears of it', () => {
  const changed = jest.fn();
  store.dispatch(updateAuth({ access: 'a' }));
  onSessionChangeInOtherTab(changed);
  tell({ access: 'renewed' });
  expect(changed).not.toHaveBeenCalled();
  storage.setItem(STATE_STORAGE_KEY, JSON.stringify({ auth: '{"access":"of another"}' }));
  tell({});
  tell({ access: 'of another' });
  expect(changed).toHaveBeenCalledTimes(1);
});

test('a page that Back brings out of memory shows nothing of who has left meanwhile', async () => {
  const changed = jest.fn();
  onSessionChangeInOtherTab(changed);
  store.dispatch(updateAuth({ access: 'a' }));
  const comeBack = async () => {
    await waitForStorageWrites();
    window.dispatchEvent(Object.assign(new Event('pageshow'), { persisted: true }));
    await readStoredState();
    await Promise.resolve();
  };
  await comeBack();
  // Another tab has renewed her session.
  const { auth } = store.getState();
  await storage.setItem(
    STATE_STORAGE_KEY,
    JSON.stringify({ auth: JSON.stringify({ ...auth, access: 'b' }) }),
  );
  await comeBack();
  await storage.removeItem(STATE_STORAGE_KEY);
  await comeBack();
  expect(changed).not.toHaveBeenCalled();
  for (const auth of ['{}', '{"access":"of another","signIn":2}']) {
    await storage.setItem(STATE_STORAGE_KEY, JSON.stringify({ auth }));
    await comeBack();
  }
  expect(changed).toHaveBeenCalledTimes(2);
});
