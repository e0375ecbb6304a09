import type { ReceivedFile } from './receivedFile';

const DAY_MS = 86_400_000;
const CACHE_URI = 'file:///cache/';
const SAVED_FOLDER_URI = `${CACHE_URI}mirvela-chat-saved/`;

type StoredFile = { text: string; modifiedAt: number };
/** The files on the phone, by URI. */
const mockFiles = new Map<string, StoredFile>();
const mockResponse = { status: 200, text: '%PDF' };
const mockDownloadedUrls: string[] = [];
const mockShareAsync = jest.fn();

jest.mock('expo-sharing', () => ({ shareAsync: mockShareAsync }));
jest.mock('expo-file-system/legacy', () => ({
  cacheDirectory: 'file:///cache/',
  makeDirectoryAsync: async () => undefined,
  readDirectoryAsync: async (folder: string) =>
    [...mockFiles.keys()]
      .filter((uri) => uri.startsWith(folder))
      .map((uri) => decodeURIComponent(uri.slice(folder.length))),
  getInfoAsync: async (uri: string) => {
    const file = mockFiles.get(uri);
    return {
      exists: Boolean(file),
      size: file?.text.length,
      modificationTime: (file?.modifiedAt ?? 0) / 1000,
    };
  },
  deleteAsync: async (uri: string) => mockFiles.delete(uri),
  copyAsync: async ({ from, to }: { from: string; to: string }) =>
    mockFiles.set(to, mockFiles.get(from) as StoredFile),
  readAsStringAsync: async (uri: string) => mockFiles.get(uri)?.text,
  createDownloadResumable: (url: string, uri: string) => ({
    cancelAsync: async () => undefined,
    async downloadAsync() {
      mockDownloadedUrls.push(url);
      mockFiles.set(uri, { text: mockResponse.text, modifiedAt: globalThis.Date.now() });
      return { uri, status: mockResponse.status, mimeType: 'application/pdf' };
    },
  }),
}));

const { saveFile } = require('./saveFile.native') as typeof import('./saveFile.native');
const { fetchCachedFile, deleteExpiredFiles } =
  require('./fileCache.native') as typeof import('./fileCache.native');

const storeFile = (uri: string, text: string, ageMs = 0) =>
  mockFiles.set(uri, { text, modifiedAt: globalThis.Date.now() - ageMs });

const fetchFile = (signal = new AbortController().signal): Promise<ReceivedFile> =>
  fetchCachedFile({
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
  mockDownloadedUrls.length = 0;
  Object.assign(mockResponse, { status: 200, text: '%PDF' });
});

test('a saved file stays inside its folder and does not overwrite other files', async () => {
  const file = { uri: `${CACHE_URI}mirvela-chat-1`, mimeType: 'text/html', size: 1 };
  storeFile(file.uri, 'new');
  storeFile(`${SAVED_FOLDER_URI}report.html`, 'existing');
  await saveFile(file, '../../report.html');
  expect(mockFiles.get(`${SAVED_FOLDER_URI}report.html`)?.text).toBe('existing');
  expect(mockFiles.get(`${SAVED_FOLDER_URI}report%20(1).html`)?.text).toBe('new');
  expect(mockShareAsync).toHaveBeenCalledWith(`${SAVED_FOLDER_URI}report%20(1).html`, {
    mimeType: 'text/html',
  });
});

test('a cached file is downloaded again only if its size differs', async () => {
  storeFile(`${CACHE_URI}mirvela-chat-1`, 'half a file');
  await expect(fetchFile()).resolves.toEqual({
    uri: `${CACHE_URI}mirvela-chat-1`,
    mimeType: 'application/pdf',
    size: 4,
  });
  await fetchFile();
  expect(mockDownloadedUrls).toHaveLength(1);
});

test('failed and aborted downloads leave no file, and a server error rejects with its text', async () => {
  Object.assign(mockResponse, { status: 404, text: 'gone' });
  await expect(fetchFile()).rejects.toThrow('gone');
  const abortController = new AbortController();
  abortController.abort();
  await expect(fetchFile(abortController.signal)).rejects.toThrow('Download aborted');
  expect(mockFiles.size).toBe(0);
  expect(mockDownloadedUrls).toHaveLength(1);
});

test('files older than a week are deleted, at most once an hour', async () => {
  storeFile(`${CACHE_URI}mirvela-chat-1`, 'old', 7 * DAY_MS);
  storeFile(`${CACHE_URI}mirvela-chat-2`, 'new', 6 * DAY_MS);
  storeFile(`${CACHE_URI}other`, 'old', 9 * DAY_MS);
  await deleteExpiredFiles('mirvela-chat-', 7 * DAY_MS);
  expect([...mockFiles.keys()]).toEqual([`${CACHE_URI}mirvela-chat-2`, `${CACHE_URI}other`]);
  storeFile(`${CACHE_URI}mirvela-chat-1`, 'old', 7 * DAY_MS);
  await deleteExpiredFiles('mirvela-chat-', 7 * DAY_MS);
  expect(mockFiles.size).toBe(3);
});
