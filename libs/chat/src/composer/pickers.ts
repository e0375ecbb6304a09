import { abbreviateNumber, showToast } from '@mirvela/core';
import type { PhotoSource, PickedFile } from '@mirvela/core/src/device/photo';
import { getPendingPhoto, pickDocuments, pickPhoto } from '@mirvela/core/src/device/pickers';
import i18n, { Namespace } from '@mirvela/i18n';

/** The largest file that the chat takes, in bytes. */
export const MAX_FILE_SIZE = 5_000_000;

const SIZE_UNITS = { symbols: ['', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB'] };

export const formatSize = (bytes: number) => abbreviateNumber(bytes, 0, SIZE_UNITS);

/** Not every device tells a size. The server has the last word. */
const isWithinLimit = ({ size = 0 }: PickedFile, limit: number) => size <= limit;

function showSizeError({ name }: PickedFile, limit: number) {
  const values = { fileName: name, sizeLimit: formatSize(limit) };
  showToast({ text: i18n.t('FILE_EXCEEDED_SIZE_LIMIT', { ns: Namespace.FilePicker, ...values }) });
}

/** Leaves out what is too large, and tells her of each. */
export function filterOversizedFiles(files: PickedFile[], limit: number): PickedFile[] {
  for (const file of files) if (!isWithinLimit(file, limit)) showSizeError(file, limit);
  return files.filter((file) => isWithinLimit(file, limit));
}

/** Tells her of the first file that is too large, and fails. */
export function checkFileSizes(files: PickedFile[], limit: number) {
  const oversizedFile = files.find((file) => !isWithinLimit(file, limit));
  if (!oversizedFile) return;
  showSizeError(oversizedFile, limit);
  throw new Error('File size limit exceeded');
}

type PickOptions = { multiple?: boolean; sizeLimit?: number };

/** Lets her choose a file, or several. Without a choice there is none. */
export async function pickFile(
  types: string[],
  options: PickOptions & { multiple: true },
): Promise<PickedFile[]>;
export async function pickFile(types: string[], options?: PickOptions): Promise<PickedFile | undefined>;
export async function pickFile(
  types: string[],
  { multiple = false, sizeLimit = Number.POSITIVE_INFINITY }: PickOptions = {},
): Promise<PickedFile[] | PickedFile | undefined> {
  const files = await pickDocuments(types, multiple);
  if (multiple) return filterOversizedFiles(files, sizeLimit);
  checkFileSizes(files, sizeLimit);
  return files[0];
}

async function pickPhotoWithinLimit(source: PhotoSource, channelId: string) {
  const photo = await pickPhoto(source, channelId).catch((error) => {
    if (source === 'camera') showToast({ text: i18n.t('NO_CAMERA', { ns: Namespace.FilePicker }) });
    throw error;
  });
  if (photo) checkFileSizes([photo], MAX_FILE_SIZE);
  return photo;
}

export const pickImageFromCamera = (channelId: string) => pickPhotoWithinLimit('camera', channelId);
export const pickImageFromGallery = (channelId: string) => pickPhotoWithinLimit('gallery', channelId);

/** The photo that she was taking for this chat when her phone ended the app. */
export async function recoverCameraPhoto(channelId: string) {
  const photo = await getPendingPhoto(channelId);
  if (photo) checkFileSizes([photo], MAX_FILE_SIZE);
  return photo;
}
