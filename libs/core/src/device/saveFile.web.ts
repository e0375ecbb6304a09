import { dataURItoBlob } from './dataUri';
import { downloadBlobAsFile } from './download';
import { sanitizeFileName, toSafeMimeType } from './fileNames';
import type { ReceivedFile } from './receivedFile';

/**
 * Saves a file that somebody sent. Some browsers open it instead, within the app: it must not be able to run there.
 */
export async function saveFile({ uri, mimeType }: ReceivedFile, name: string) {
  const file = dataURItoBlob(uri);
  await downloadBlobAsFile(new Blob([file], { type: toSafeMimeType(mimeType) }), sanitizeFileName(name));
}
