/** A file that the user has chosen to send. */
export type PickedFile = {
  /** The file itself: a file URI on phones, a `File` in browsers. */
  data: string | File;
  name: string;
  /** The MIME type. Empty if the device doesn't know it. */
  type: string;
  /** In bytes. Undefined if the device doesn't know it. */
  size?: number;
};

export type PhotoSource = 'camera' | 'gallery';

/** The maximum length of a photo's longer side, in pixels. Larger photos are scaled down before they are sent. */
export const MAX_PHOTO_SIDE = 1600;
/** The quality of JPEG files, from 0 to 1. */
export const PHOTO_QUALITY = 0.7;

/** Returns the factor that scales a photo down to `MAX_PHOTO_SIDE`. Small photos keep their size. */
export const getPhotoScale = (width: number, height: number) =>
  Math.min(1, MAX_PHOTO_SIDE / Math.max(width, height));

/**
 * Names a photo after the time when it was chosen, for example "2025-03-07_09-05-03.jpg". The original name only
 * provides the extension.
 */
export function createPhotoName(chosenAt: globalThis.Date, mimeType: string, originalName = ''): string {
  const extension =
    /\.([a-z\d]+)$/i.exec(originalName)?.[1] ??
    /\/([a-z\d]+)/i.exec(mimeType)?.[1]?.replace('jpeg', 'jpg') ??
    'jpg';
  const localTime = new globalThis.Date(
    chosenAt.getTime() - chosenAt.getTimezoneOffset() * 60_000,
  ).toISOString();
  return `${localTime.slice(0, 10)}_${localTime.slice(11, 19).replaceAll(':', '-')}.${extension}`;
}
