import {
  copyAsync,
  documentDirectory,
  makeDirectoryAsync,
  readDirectoryAsync,
} from 'expo-file-system/legacy';
import { shareAsync } from 'expo-sharing';
import { freeFileName, safeFileName } from './fileNames';
import type { ReceivedFile } from './receivedFile';

const DOWNLOADS = `${documentDirectory}downloads/`;

async function keep({ uri, mimeType }: ReceivedFile, name: string) {
  await makeDirectoryAsync(DOWNLOADS, { intermediates: true });
  const free = freeFileName(safeFileName(name), await readDirectoryAsync(DOWNLOADS));
  const to = DOWNLOADS + encodeURIComponent(free);
  await copyAsync({ from: uri, to });
  await shareAsync(to, { mimeType });
}

/** Keeps a file that somebody sent, and asks the system who shall open it or store it elsewhere. */
export const saveFile = (file: ReceivedFile, name: string): Promise<void> =>
  // The reason names the file, which may tell of her health.
  keep(file, name).catch(() => console.error('[files] a file could not be saved'));
