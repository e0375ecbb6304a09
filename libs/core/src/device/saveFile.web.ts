import { dataURItoBlob } from './dataUri';
import { downloadBlobAsFile } from './download';
import { sanitizeFileName, toSafeMimeType } from './fileNames';
import type { ReceivedFile } from './receivedFile';

/**
 * Saves a file from another person. Some browsers open the file inside the app instead, so its type is replaced if it
 * could run scripts there.
 */
export async function saveFile({ uri, mimeType }: ReceivedFile, name: string) {
  const file = dataURItoBlob(uri);
  await downloadBlobAsFile(new Blob([file], { type: toSafeMimeType(mimeType) }), sanitizeFileName(name));
}
