import { deleteCachedFiles } from '@mirvela/core/src/device/deleteCachedFiles';
import { USER_FILE_PREFIXES } from '@mirvela/core/src/device/storageKeys';
import { CHAT_FILE_CACHE_TTL_MS, download } from './download.native';

/** The files in the cache of the phone: their names and their ages in milliseconds. */
const mockFileAges = new Map<string, number>();
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: '/',
  readDirectoryAsync: async () => [...mockFileAges.keys()],
  getInfoAsync: async (uri: string) => {
    const age = mockFileAges.get(uri.slice(1));
    const modificationTime = (globalThis.Date.now() - (age ?? 0)) / 1000;
    return { exists: age !== undefined, modificationTime, size: 4 };
  },
  deleteAsync: async (uri: string) => mockFileAges.delete(uri.slice(1)),
  createDownloadResumable: (_address: string, uri: string) => ({
    async downloadAsync() {
      mockFileAges.set(uri.slice(1), 0);
      return { uri, status: 200 };
    },
  }),
}));

const fetchFile = (id: string, name: string) =>
  download({
    id,
    path: `chat/v4/files/${id}`,
    fileInfo: { id, name, postId: '', userId: '', size: 4, createAt: 0 },
    signal: new AbortController().signal,
    onProgress: () => undefined,
  });

test('cached files keep their extension, and are deleted with and without one', async () => {
  for (const name of ['mirvela-chat-old', 'mirvela-chat-old.m4a'])
    mockFileAges.set(name, 2 * CHAT_FILE_CACHE_TTL_MS);
  mockFileAges.set('mirvela-chat-new', 0);
  expect((await fetchFile('1', 'voice-1405.m4a')).uri).toBe('/mirvela-chat-1.m4a');
  expect((await fetchFile('2', 'a.b/../گزارش')).uri).toBe('/mirvela-chat-2');
  expect([...mockFileAges.keys()]).toEqual(['mirvela-chat-new', 'mirvela-chat-1.m4a', 'mirvela-chat-2']);
  await deleteCachedFiles(USER_FILE_PREFIXES);
  expect(mockFileAges.size).toBe(0);
});

test('parallel downloads of expired files wait for the cleanup, which would delete the new files', async () => {
  jest.spyOn(globalThis.Date, 'now').mockReturnValue(globalThis.Date.now() + CHAT_FILE_CACHE_TTL_MS);
  const names = ['mirvela-chat-1.m4a', 'mirvela-chat-2.m4a'];
  for (const name of names) mockFileAges.set(name, 2 * CHAT_FILE_CACHE_TTL_MS);
  await Promise.all(['1', '2'].map((id) => fetchFile(id, 'voice.m4a')));
  expect([...mockFileAges.keys()]).toEqual(names);
});
