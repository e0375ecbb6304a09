import { cacheDirectory, copyAsync, makeDirectoryAsync, readDirectoryAsync } from 'expo-file-system/legacy';
import { shareAsync } from 'expo-sharing';
import { getUniqueFileName, sanitizeFileName } from './fileNames';
import type { ReceivedFile } from './receivedFile';
import type { UserFileName } from './storageKeys';

const FOLDER: UserFileName = 'mirvela-chat-saved';
const SAVED = `${cacheDirectory}${FOLDER}/`;

async function keep({ uri, mimeType }: ReceivedFile, name: string) {
  await makeDirectoryAsync(SAVED, { intermediates: true });
  const free = getUniqueFileName(sanitizeFileName(name), await readDirectoryAsync(SAVED));
  const to = SAVED + encodeURIComponent(free);
  await copyAsync({ from: uri, to });
  await shareAsync(to, { mimeType });
}

/**
 * Asks the system who shall open a file that somebody sent, or store it elsewhere. The copy with its own name stays in
 * the cache, where it goes with what else is hers.
 */
export const saveFile = (file: ReceivedFile, name: string): Promise<void> =>
  // The reason names the file, which may tell of her health.
  keep(file, name).catch(() => console.error('[files] a file could not be saved'));
