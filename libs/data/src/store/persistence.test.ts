const KEY = 'persist:root';
const KEPT = { auth: '{"access":"a","refresh":"r"}', partner: '{"selectedPartnerId":4}', older: '"mine"' };

/** The store as a starting app makes it, on a storage that answers after a while. */
async function start(delay: number) {
  jest.resetModules();
  const { storage } = require('@mirvela/core') as typeof import('@mirvela/core');
  await storage.setItem(KEY, JSON.stringify(KEPT));
  const { getItem } = storage;
  jest.spyOn(storage, 'getItem').mockImplementation(async (key) => {
    const value = await getItem(key);
    await new Promise((resolve) => setTimeout(resolve, delay));
    return value;
  });
  return {
    ...(require('./store') as typeof import('./store')),
    ...(require('./slices') as typeof import('./slices')),
    ...(require('./stored') as typeof import('./stored')),
    ...(require('./persistence') as typeof import('./persistence')),
    readStorage: async () => JSON.parse((await getItem(KEY)) ?? '{}'),
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a late storage still signs in', async () => {
  const { persistor, store } = await start(300);
  expect(store.getState().auth).toEqual({});
  await jest.advanceTimersByTimeAsync(300);
  await persistor.restored;
  expect(store.getState()).toMatchObject({
    auth: { access: 'a', refresh: 'r' },
    partner: { selectedPartnerId: 4 },
  });
});

test('a sign-in during the first read wins, and writes only what is its own', async () => {
  const { persistor, readStorage, store, storedWrites, updateAuth } = await start(300);
  store.dispatch(updateAuth({ access: 'new', refresh: 'newer' }));
  await jest.advanceTimersByTimeAsync(600);
  await Promise.all([persistor.restored, storedWrites()]);
  expect(store.getState().auth).toEqual({ access: 'new', refresh: 'newer' });
  expect(await readStorage()).toEqual({
    ...KEPT,
    auth: '{"access":"new","refresh":"newer"}',
    _persist: '{"version":-1,"rehydrated":true}',
  });
});

test('a storage that never answers holds the start up for five seconds', async () => {
  const { persistor, store } = await start(60_000);
  const restored = jest.fn();
  persistor.restored.then(restored);
  await jest.advanceTimersByTimeAsync(4900);
  expect(restored).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  expect(restored).toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(store.getState().auth).toEqual({});
});

test('no token reaches a crash report', async () => {
  const { reportedAction, restore, resetAuth, updateHeaderBanner, updateMattermostAuth } = await start(0);
  const banner = updateHeaderBanner({ status: 'closed' });
  expect(reportedAction(banner)).toBe(banner);
  for (const action of [
    resetAuth(),
    updateMattermostAuth({ token: 't' }),
    restore({ auth: { access: 'a' } }),
    { type: 'other/saved', payload: { refresh: 'r' } },
  ])
    expect(reportedAction(action)).toBeNull();
});
