import {
  cacheDirectory,
  createDownloadResumable,
  deleteAsync,
  getInfoAsync,
  readAsStringAsync,
  readDirectoryAsync,
} from 'expo-file-system/legacy';
import type { ReceivedFile } from './receivedFile';
import type { UserFileName } from './storageKeys';

const drop = (uri: string) => deleteAsync(uri, { idempotent: true }).catch(() => undefined);

const SWEPT_EVERY = 3_600_000;
let sweptAt = 0;
let sweeping: Promise<void> | undefined;

/**
 * Deletes what was fetched under these names longer ago than `age` milliseconds, at most once an hour. Whoever asks
 * meanwhile waits, too: a file that is about to go would pass for a kept one.
 */
export function sweepFileCache(prefix: string, age: number): Promise<void> | undefined {
  const now = globalThis.Date.now();
  if (now - sweptAt < SWEPT_EVERY) return sweeping;
  sweptAt = now;
  sweeping = sweep(prefix, age, now);
  return sweeping;
}

async function sweep(prefix: string, age: number, now: number) {
  const names = await readDirectoryAsync(cacheDirectory ?? '').catch((): string[] => []);
  await Promise.all(
    names
      .filter((name) => name.startsWith(prefix))
      .map(async (name) => {
        const uri = cacheDirectory + name;
        const info = await getInfoAsync(uri).catch(() => undefined);
        const fetchedAt = info?.exists ? info.modificationTime * 1000 : Number.NaN;
        if (!(now - fetchedAt < age)) await drop(uri);
      }),
  );
}

type Wanted = {
  /** Under which it lies in the cache until she signs out. */
  name: UserFileName;
  url: string;
  headers: Record<string, string>;
  /** What the server says of it. */
  mimeType: string;
  size: number;
  signal: AbortSignal;
  onProgress: (loaded: number) => void;
};

/** Returns a file of the cache, fetched if it isn't there in its full size. A failure leaves nothing behind. */
export async function fetchThroughCache(wanted: Wanted): Promise<ReceivedFile> {
  const { name, url, headers, mimeType, size, signal, onProgress } = wanted;
  const uri = cacheDirectory + name;
  const kept = await getInfoAsync(uri);
  if (kept.exists && kept.size === size) return { uri, mimeType, size };
  await drop(uri);

  const transfer = createDownloadResumable(url, uri, { headers }, ({ totalBytesWritten }) =>
    onProgress(totalBytesWritten),
  );
  const cancel = () => void transfer.cancelAsync().catch(() => undefined);
  signal.addEventListener('abort', cancel);
  try {
    const answer = signal.aborted ? undefined : await transfer.downloadAsync();
    if (!answer || signal.aborted) throw new Error('Download aborted');
    // The text of a refusal has been stored like a file.
    if (answer.status >= 400) throw new Error(await readAsStringAsync(uri));
    return { uri, mimeType: answer.mimeType || mimeType, size };
  } catch (failure) {
    await drop(uri);
    throw failure;
  } finally {
    signal.removeEventListener('abort', cancel);
  }
}
