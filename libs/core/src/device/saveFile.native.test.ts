import type { ReceivedFile } from './receivedFile';

const DAY = 86_400_000;
const CACHE = 'file:///cache/';
const SAVED = `${CACHE}mirvela-chat-saved/`;

type Kept = { text: string; at: number };
/** What lies on the phone, by address. */
const mockFiles = new Map<string, Kept>();
const mockServer = { status: 200, text: '%PDF' };
const mockFetched: string[] = [];
const mockShared = jest.fn();

jest.mock('expo-sharing', () => ({ shareAsync: mockShared }));
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'file:///cache/',
  makeDirectoryAsync: async () => undefined,
  readDirectoryAsync: async (folder: string) =>
    [...mockFiles.keys()]
      .filter((uri) => uri.startsWith(folder))
      .map((uri) => decodeURIComponent(uri.slice(folder.length))),
  getInfoAsync: async (uri: string) => {
    const file = mockFiles.get(uri);
    return { exists: Boolean(file), size: file?.text.length, modificationTime: (file?.at ?? 0) / 1000 };
  },
  deleteAsync: async (uri: string) => mockFiles.delete(uri),
  copyAsync: async ({ from, to }: { from: string; to: string }) =>
    mockFiles.set(to, mockFiles.get(from) as Kept),
  readAsStringAsync: async (uri: string) => mockFiles.get(uri)?.text,
  createDownloadResumable: (address: string, uri: string) => ({
    cancelAsync: async () => undefined,
    async downloadAsync() {
      mockFetched.push(address);
      mockFiles.set(uri, { text: mockServer.text, at: globalThis.Date.now() });
      return { uri, status: mockServer.status, mimeType: 'application/pdf' };
    },
  }),
}));

const { saveFile } = require('./saveFile.native') as typeof import('./saveFile.native');
const { fetchThroughCache, sweepFileCache } =
  require('./fileCache.native') as typeof import('./fileCache.native');

const put = (uri: string, text: string, age = 0) =>
  mockFiles.set(uri, { text, at: globalThis.Date.now() - age });

const fetchFile = (signal = new AbortController().signal): Promise<ReceivedFile> =>
  fetchThroughCache({
    name: 'mirvela-chat-1',
    url: 'https://mirvela.app/1',
    headers: {},
    mimeType: '',
    size: 4,
    signal,
    onProgress: () => undefined,
  });

beforeEach(() => {
  mockFiles.clear();
  mockFetched.length = 0;
  Object.assign(mockServer, { status: 200, text: '%PDF' });
});

test('a received file leaves its folder under no name, and overwrites nothing', async () => {
  const file = { uri: `${CACHE}mirvela-chat-1`, mimeType: 'text/html', size: 1 };
  put(file.uri, 'new');
  put(`${SAVED}report.html`, 'hers');
  await saveFile(file, '../../report.html');
  expect(mockFiles.get(`${SAVED}report.html`)?.text).toBe('hers');
  expect(mockFiles.get(`${SAVED}report%20(1).html`)?.text).toBe('new');
  expect(mockShared).toHaveBeenCalledWith(`${SAVED}report%20(1).html`, { mimeType: 'text/html' });
});

test('a file is fetched once, and anew when its size differs', async () => {
  put(`${CACHE}mirvela-chat-1`, 'half a file');
  await expect(fetchFile()).resolves.toEqual({
    uri: `${CACHE}mirvela-chat-1`,
    mimeType: 'application/pdf',
    size: 4,
  });
  await fetchFile();
  expect(mockFetched).toHaveLength(1);
});

test('a refusal leaves nothing behind but its text, and neither does giving up', async () => {
  Object.assign(mockServer, { status: 404, text: 'gone' });
  await expect(fetchFile()).rejects.toThrow('gone');
  const giveUp = new AbortController();
  giveUp.abort();
  await expect(fetchFile(giveUp.signal)).rejects.toThrow('Download aborted');
  expect(mockFiles.size).toBe(0);
  expect(mockFetched).toHaveLength(1);
});

test('what is a week old goes, once an hour', async () => {
  put(`${CACHE}mirvela-chat-1`, 'old', 7 * DAY);
  put(`${CACHE}mirvela-chat-2`, 'new', 6 * DAY);
  put(`${CACHE}other`, 'old', 9 * DAY);
  await sweepFileCache('mirvela-chat-', 7 * DAY);
  expect([...mockFiles.keys()]).toEqual([`${CACHE}mirvela-chat-2`, `${CACHE}other`]);
  put(`${CACHE}mirvela-chat-1`, 'old', 7 * DAY);
  await sweepFileCache('mirvela-chat-', 7 * DAY);
  expect(mockFiles.size).toBe(3);
});
