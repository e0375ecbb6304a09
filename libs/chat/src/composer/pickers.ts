import { abbreviateNumber, showToast } from '@mirvela/core';
import type { PhotoSource, PickedFile } from '@mirvela/core/src/device/photo';
import { getPendingPhoto, pickFiles, pickPhoto } from '@mirvela/core/src/device/pickers';
import i18n, { Namespace } from '@mirvela/i18n';

/** The largest file that can be sent in a chat, in bytes. */
export const MAX_FILE_SIZE = 5_000_000;

const SIZE_UNITS = { symbols: ['', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB'] };

export const formatSize = (bytes: number) => abbreviateNumber(bytes, 0, SIZE_UNITS);

/** Accepts files of unknown size, because some devices don't report it. The server checks the size again. */
const isWithinSizeLimit = ({ size = 0 }: PickedFile, limit: number) => size <= limit;

function showSizeError({ name }: PickedFile, limit: number) {
  const messageValues = { fileName: name, sizeLimit: formatSize(limit) };
  showToast({ text: i18n.t('FILE_EXCEEDED_SIZE_LIMIT', { ns: Namespace.FilePicker, ...messageValues }) });
}

/** Removes files that are too large, and shows a toast for each of them. */
export function filterOversizedFiles(files: PickedFile[], limit: number): PickedFile[] {
  for (const file of files) if (!isWithinSizeLimit(file, limit)) showSizeError(file, limit);
  return files.filter((file) => isWithinSizeLimit(file, limit));
}

/** Throws if a file is too large, and shows a toast for the first one. */
export function checkFileSizes(files: PickedFile[], limit: number) {
  const oversizedFile = files.find((file) => !isWithinSizeLimit(file, limit));
  if (!oversizedFile) return;
  showSizeError(oversizedFile, limit);
  throw new Error('File size limit exceeded');
}

type PickOptions = { multiple?: boolean; sizeLimit?: number };

/**
 * Opens the file dialog. Returns an array if `multiple` is true, otherwise one file. If the user cancels the dialog,
 * the array is empty, or the file is undefined.
 */
export async function pickFile(
  types: string[],
  options: PickOptions & { multiple: true },
): Promise<PickedFile[]>;
export async function pickFile(types: string[], options?: PickOptions): Promise<PickedFile | undefined>;
export async function pickFile(
  types: string[],
  { multiple = false, sizeLimit = Number.POSITIVE_INFINITY }: PickOptions = {},
): Promise<PickedFile[] | PickedFile | undefined> {
  const files = await pickFiles(types, multiple);
  if (multiple) return filterOversizedFiles(files, sizeLimit);
  checkFileSizes(files, sizeLimit);
  return files[0];
}

async function pickPhotoWithinSizeLimit(source: PhotoSource, channelId?: string) {
  const photo = await pickPhoto(source, channelId).catch((error) => {
    if (source === 'camera') showToast({ text: i18n.t('NO_CAMERA', { ns: Namespace.FilePicker }) });
    throw error;
  });
  if (photo) checkFileSizes([photo], MAX_FILE_SIZE);
  return photo;
}

/** `channelId` is the chat that gets the photo, even if Android ends the app while the camera is open. */
export const pickImageFromCamera = (channelId?: string) => pickPhotoWithinSizeLimit('camera', channelId);
export const pickImageFromGallery = (channelId?: string) => pickPhotoWithinSizeLimit('gallery', channelId);

/** Returns the photo that the user was taking for this chat when Android ended the app. */
export async function getPhotoTakenBeforeRestart(channelId?: string) {
  const photo = await getPendingPhoto(channelId);
  if (photo) checkFileSizes([photo], MAX_FILE_SIZE);
  return photo;
}
