import {
  cacheDirectory,
  createDownloadResumable,
  deleteAsync,
  getInfoAsync,
  readAsStringAsync,
  readDirectoryAsync,
} from 'expo-file-system/legacy';
import type { ReceivedFile } from './receivedFile';
import type { UserDataFileName } from './storageKeys';

const deleteFile = (uri: string) => deleteAsync(uri, { idempotent: true }).catch(() => undefined);

const CLEANUP_INTERVAL_MS = 3_600_000;
let lastCleanupTime = 0;
let lastCleanup: Promise<void> | undefined;

/**
 * Deletes cached files that start with `prefix` and are older than `maxAgeMs`, at most once an hour. Later calls return
 * the promise of the last cleanup. Before you use a cached file, wait for this promise: the cleanup may be
 * about to delete the file.
 */
export function deleteExpiredFiles(prefix: string, maxAgeMs: number): Promise<void> | undefined {
  const now = globalThis.Date.now();
  if (now - lastCleanupTime < CLEANUP_INTERVAL_MS) return lastCleanup;
  lastCleanupTime = now;
  lastCleanup = deleteOldFiles(prefix, maxAgeMs, now);
  return lastCleanup;
}

async function deleteOldFiles(prefix: string, maxAgeMs: number, now: number) {
  const names = await readDirectoryAsync(cacheDirectory ?? '').catch((): string[] => []);
  await Promise.all(
    names
      .filter((name) => name.startsWith(prefix))
      .map(async (name) => {
        const uri = cacheDirectory + name;
        const fileInfo = await getInfoAsync(uri).catch(() => undefined);
        const downloadedAt = fileInfo?.exists ? fileInfo.modificationTime * 1000 : Number.NaN;
        // The negated comparison also deletes files without a known time, for which `downloadedAt` is NaN.
        if (!(now - downloadedAt < maxAgeMs)) await deleteFile(uri);
      }),
  );
}

type FileRequest = {
  /** The file's name in the cache. Its prefix marks it as user data, which is deleted at sign-out. */
  name: UserDataFileName;
  url: string;
  headers: Record<string, string>;
  /** The file's type according to the server. Used if the download response doesn't contain a type. */
  mimeType: string;
  size: number;
  signal: AbortSignal;
  onProgress: (loadedBytes: number) => void;
};

/**
 * Returns the file from the cache, or downloads it if it is missing or incomplete. After an error, no partial file is
 * left.
 */
export async function fetchCachedFile(request: FileRequest): Promise<ReceivedFile> {
  const { name, url, headers, mimeType, size, signal, onProgress } = request;
  const uri = cacheDirectory + name;
  const cachedFile = await getInfoAsync(uri);
  if (cachedFile.exists && cachedFile.size === size) return { uri, mimeType, size };
  await deleteFile(uri);

  const downloadTask = createDownloadResumable(url, uri, { headers }, ({ totalBytesWritten }) =>
    onProgress(totalBytesWritten),
  );
  const cancel = () => void downloadTask.cancelAsync().catch(() => undefined);
  signal.addEventListener('abort', cancel);
  try {
    const response = signal.aborted ? undefined : await downloadTask.downloadAsync();
    if (!response || signal.aborted) throw new Error('Download aborted');
    // For an HTTP error, the downloaded file contains the error message of the server.
    if (response.status >= 400) throw new Error(await readAsStringAsync(uri));
    return { uri, mimeType: response.mimeType || mimeType, size };
  } catch (error) {
    await deleteFile(uri);
    throw error;
  } finally {
    signal.removeEventListener('abort', cancel);
  }
}
