const KEY = 'persist:root';
const NAME = 'persist.root';

const mockPlain = new Map<string, string>();
const mockSecret = new Map<string, string>();

const mockStorage = (kept: Map<string, string>, ending = '') => ({
  [`getItem${ending}`]: async (key: string) => kept.get(key) ?? null,
  [`setItem${ending}`]: async (key: string, value: string) => void kept.set(key, value),
  [`removeItem${ending}`]: async (key: string) => void kept.delete(key),
  [`deleteItem${ending}`]: async (key: string) => void kept.delete(key),
  multiGet: async (keys: string[]) => keys.map((key) => [key, kept.get(key) ?? null]),
  multiRemove: async (keys: string[]) => keys.forEach((key) => void kept.delete(key)),
});
jest.mock('@react-native-async-storage/async-storage', () => mockStorage(mockPlain));
jest.mock('expo-secure-store', () => mockStorage(mockSecret, 'Async'));

/** The storage as a start of the app finds it. */
async function start() {
  jest.resetModules();
  const { storage } = await import('./storage.native');
  return storage;
}

beforeEach(() => {
  mockPlain.clear();
  mockSecret.clear();
});

test('the session of an older version is taken over, and nothing of it stays in plain text', async () => {
  mockPlain.set(KEY, 'tokens').set('REFRESH', 'old').set('@theme-preference', 'dark');
  const storage = await start();
  expect(await storage.getItem(KEY)).toBe('tokens');
  expect(await storage.getItem('REFRESH')).toBe('old');
  expect(await storage.getItem('@theme-preference')).toBe('dark');
  await storage.setItem(KEY, 'newer');
  await storage.removeItem('REFRESH');
  expect([...mockSecret]).toEqual([[NAME, 'newer']]);
  expect([...mockPlain.keys()]).toEqual(['@theme-preference', 'installed']);
});

test('a new installation begins signed out, whatever an older one has left', async () => {
  mockSecret.set(NAME, 'tokens');
  const storage = await start();
  expect(await storage.getItem(KEY)).toBeNull();
  await storage.setItem(KEY, 'newer');
  expect(await (await start()).getItem(KEY)).toBe('newer');
});

test.each([1, 2, 3, 4])('nobody is signed out when step %d of taking over fails', async (step) => {
  mockPlain.set(KEY, 'tokens');
  const steps = [
    [mockSecret, 'set'],
    [mockSecret, 'delete'],
    [mockPlain, 'set'],
    [mockPlain, 'delete'],
  ] as const;
  const [kept, method] = steps[step - 1] ?? [];
  const refusing = jest.spyOn(kept as Map<string, string>, method as 'set').mockImplementation(() => {
    throw new Error('refused');
  });
  const storage = await start();
  expect(await storage.getItem(KEY)).toBe('tokens');
  refusing.mockRestore();
  await storage.setItem(KEY, 'newer');
  expect(await (await start()).getItem(KEY)).toBe('newer');
  expect([...mockPlain.keys()]).toEqual(['installed']);
});
