const SESSION_KEY = 'persist:root';
const KEYSTORE_NAME = 'persist.root';

const mockUnencryptedStore = new Map<string, string>();
const mockKeystore = new Map<string, string>();

const mockStorage = (values: Map<string, string>, methodSuffix = '') => ({
  [`getItem${methodSuffix}`]: async (key: string) => values.get(key) ?? null,
  [`setItem${methodSuffix}`]: async (key: string, value: string) => void values.set(key, value),
  [`removeItem${methodSuffix}`]: async (key: string) => void values.delete(key),
  [`deleteItem${methodSuffix}`]: async (key: string) => void values.delete(key),
  multiGet: async (keys: string[]) => keys.map((key) => [key, values.get(key) ?? null]),
  multiRemove: async (keys: string[]) => keys.forEach((key) => void values.delete(key)),
});
jest.mock('@react-native-async-storage/async-storage', () => mockStorage(mockUnencryptedStore));
jest.mock('expo-secure-store', () => mockStorage(mockKeystore, 'Async'));

/** Loads the module again, as a restart of the app does. */
async function reloadStorageModule() {
  jest.resetModules();
  const { storage } = await import('./storage.native');
  return storage;
}

beforeEach(() => {
  mockUnencryptedStore.clear();
  mockKeystore.clear();
});

test('the session of an older version moves to the keystore, and its unencrypted copy is deleted', async () => {
  mockUnencryptedStore.set(SESSION_KEY, 'tokens').set('REFRESH', 'old').set('@theme-preference', 'dark');
  const storage = await reloadStorageModule();
  expect(await storage.getItem(SESSION_KEY)).toBe('tokens');
  expect(await storage.getItem('REFRESH')).toBe('old');
  expect(await storage.getItem('@theme-preference')).toBe('dark');
  await storage.setItem(SESSION_KEY, 'newer');
  await storage.removeItem('REFRESH');
  expect([...mockKeystore]).toEqual([[KEYSTORE_NAME, 'newer']]);
  expect([...mockUnencryptedStore.keys()]).toEqual(['@theme-preference', 'installed']);
});

test('a new installation starts signed out, even if the keystore contains an old session', async () => {
  mockKeystore.set(KEYSTORE_NAME, 'tokens');
  const storage = await reloadStorageModule();
  expect(await storage.getItem(SESSION_KEY)).toBeNull();
  await storage.setItem(SESSION_KEY, 'newer');
  expect(await (await reloadStorageModule()).getItem(SESSION_KEY)).toBe('newer');
});

test.each([1, 2, 3, 4])('the user stays signed in if step %d of the migration fails', async (step) => {
  mockUnencryptedStore.set(SESSION_KEY, 'tokens');
  const steps = [
    [mockKeystore, 'set'],
    [mockKeystore, 'delete'],
    [mockUnencryptedStore, 'set'],
    [mockUnencryptedStore, 'delete'],
  ] as const;
  const [values, method] = steps[step - 1] ?? [];
  const failingMethod = jest.spyOn(values as Map<string, string>, method as 'set').mockImplementation(() => {
    throw new Error('refused');
  });
  const storage = await reloadStorageModule();
  expect(await storage.getItem(SESSION_KEY)).toBe('tokens');
  failingMethod.mockRestore();
  await storage.setItem(SESSION_KEY, 'newer');
  expect(await (await reloadStorageModule()).getItem(SESSION_KEY)).toBe('newer');
  expect([...mockUnencryptedStore.keys()]).toEqual(['installed']);
});
