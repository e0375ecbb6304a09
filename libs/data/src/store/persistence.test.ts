import { storage } from '@mirvela/core';
import { persistSlices, restoreState } from './persistence';
import { resetAuth, updateAuth, updateHeaderBanner, updateMattermostAuth } from './slices';
import { createStore, redactAction } from './store';
import { waitForStorageWrites } from './storedState';

const KEY = 'persist:root';
const KEPT = { auth: '{"access":"a","refresh":"r"}', partner: '{"selectedPartnerId":4}', older: '"mine"' };
const { getItem } = storage;

/** The store of a starting app, on a storage that answers after a while. */
async function start(delay: number) {
  await storage.setItem(KEY, JSON.stringify(KEPT));
  jest.spyOn(storage, 'getItem').mockImplementation(async (key) => {
    const value = await getItem(key);
    await new Promise((resolve) => setTimeout(resolve, delay));
    return value;
  });
  const store = createStore();
  return { store, ...persistSlices(store) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a late storage still signs in', async () => {
  const { restored, store } = await start(300);
  expect(store.getState().auth).toEqual({});
  await jest.advanceTimersByTimeAsync(300);
  await restored;
  expect(store.getState()).toMatchObject({
    auth: { access: 'a', refresh: 'r' },
    partner: { selectedPartnerId: 4 },
  });
});

test('a sign-in during the first read wins, and writes only what is its own', async () => {
  const { restored, store } = await start(300);
  store.dispatch(updateAuth({ access: 'new', refresh: 'newer' }));
  await jest.advanceTimersByTimeAsync(600);
  await Promise.all([restored, waitForStorageWrites()]);
  expect(store.getState().auth).toEqual({ access: 'new', refresh: 'newer' });
  expect(JSON.parse((await getItem(KEY)) ?? '')).toEqual({
    ...KEPT,
    auth: '{"access":"new","refresh":"newer"}',
    _persist: '{"version":-1,"rehydrated":true}',
  });
});

test('a storage that never answers holds the start up for five seconds', async () => {
  const { restored, store } = await start(60_000);
  const settled = jest.fn();
  restored.then(settled);
  await jest.advanceTimersByTimeAsync(4900);
  expect(settled).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  expect(settled).toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(store.getState().auth).toEqual({});
});

test('no token reaches a crash report', () => {
  const banner = updateHeaderBanner({ status: 'closed' });
  expect(redactAction(banner)).toBe(banner);
  for (const action of [
    resetAuth(),
    updateMattermostAuth({ token: 't' }),
    restoreState({ auth: { access: 'a' } }),
    { type: 'other/saved', payload: { refresh: 'r' } },
  ])
    expect(redactAction(action)).toBeNull();
});
