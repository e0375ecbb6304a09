import { storage } from '@mirvela/core';
import { persistSlices, restoreState } from './persistence';
import { resetAuth, updateAuth, updateHeaderBanner, updateMattermostAuth } from './slices';
import { createStore, dropSecretAction } from './store';
import { waitForStorageWrites } from './storedState';

const STORAGE_KEY = 'persist:root';
const STORED_SLICES = {
  auth: '{"access":"a","refresh":"r"}',
  partner: '{"selectedPartnerId":4}',
  older: '"mine"',
};
const { getItem } = storage;

/** Creates a store whose storage responds after `delayMs`. */
async function createStoreWithSlowStorage(delayMs: number) {
  await storage.setItem(STORAGE_KEY, JSON.stringify(STORED_SLICES));
  jest.spyOn(storage, 'getItem').mockImplementation(async (key) => {
    const value = await getItem(key);
    await new Promise((resolve) => setTimeout(resolve, delayMs));
    return value;
  });
  const store = createStore();
  return { store, ...persistSlices(store) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the session is restored from a slow storage', async () => {
  const { restored, store } = await createStoreWithSlowStorage(300);
  expect(store.getState().auth).toEqual({});
  await jest.advanceTimersByTimeAsync(300);
  await restored;
  expect(store.getState()).toMatchObject({
    auth: { access: 'a', refresh: 'r' },
    partner: { selectedPartnerId: 4 },
  });
});

test('a sign-in while the stored session is being read wins, and only the changed slice is written', async () => {
  const { restored, store } = await createStoreWithSlowStorage(300);
  store.dispatch(updateAuth({ access: 'new', refresh: 'newer' }));
  await jest.advanceTimersByTimeAsync(600);
  await Promise.all([restored, waitForStorageWrites()]);
  expect(store.getState().auth).toEqual({ access: 'new', refresh: 'newer' });
  expect(JSON.parse((await getItem(STORAGE_KEY)) ?? '')).toEqual({
    ...STORED_SLICES,
    auth: '{"access":"new","refresh":"newer"}',
    _persist: '{"version":-1,"rehydrated":true}',
  });
});

test('the start waits at most five seconds for a storage that does not respond', async () => {
  const { restored, store } = await createStoreWithSlowStorage(60_000);
  const onRestored = jest.fn();
  restored.then(onRestored);
  await jest.advanceTimersByTimeAsync(4900);
  expect(onRestored).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  expect(onRestored).toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(store.getState().auth).toEqual({});
});

test('actions that may contain a token are left out of crash reports', () => {
  const banner = updateHeaderBanner({ status: 'closed' });
  expect(dropSecretAction(banner)).toBe(banner);
  for (const action of [
    resetAuth(),
    updateMattermostAuth({ token: 't' }),
    restoreState({ auth: { access: 'a' } }),
    { type: 'other/saved', payload: { refresh: 'r' } },
  ])
    expect(dropSecretAction(action)).toBeNull();
});
