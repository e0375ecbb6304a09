import { cacheDirectory, copyAsync, makeDirectoryAsync, readDirectoryAsync } from 'expo-file-system/legacy';
import { shareAsync } from 'expo-sharing';
import { getUniqueFileName, sanitizeFileName } from './fileNames';
import type { ReceivedFile } from './receivedFile';
import type { UserDataFileName } from './storageKeys';

const FOLDER_NAME: UserDataFileName = 'mirvela-chat-saved';
const FOLDER_URI = `${cacheDirectory}${FOLDER_NAME}/`;

async function copyAndShare({ uri, mimeType }: ReceivedFile, name: string) {
  await makeDirectoryAsync(FOLDER_URI, { intermediates: true });
  const uniqueName = getUniqueFileName(sanitizeFileName(name), await readDirectoryAsync(FOLDER_URI));
  const copyUri = FOLDER_URI + encodeURIComponent(uniqueName);
  await copyAsync({ from: uri, to: copyUri });
  await shareAsync(copyUri, { mimeType });
}

/**
 * Opens the share dialog, where the user can open the file or save it elsewhere. The copy in the cache is deleted when
 * the user signs out.
 */
export const saveFile = (file: ReceivedFile, name: string): Promise<void> =>
  // Don't log the error: it contains the file's name, which can reveal health information.
  copyAndShare(file, name).catch(() => console.error('[files] a file could not be saved'));
