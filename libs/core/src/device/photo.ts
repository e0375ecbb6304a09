/** What she has chosen to send. */
export type PickedFile = {
  /** A local address on phones, a file in browsers. */
  data: string | File;
  name: string;
  /** The MIME type; empty when the device doesn't know it. */
  type: string;
  /** In bytes, if it is known. */
  size?: number;
};

export type PhotoSource = 'camera' | 'gallery';

/** The longer side of a photo that is sent. */
export const MAX_PHOTO_SIDE = 1600;
export const PHOTO_QUALITY = 0.7;

/** What a photo's sides are multiplied with. */
export const photoScale = (width: number, height: number) =>
  Math.min(1, MAX_PHOTO_SIDE / Math.max(width, height));

/** Cameras number their photos. One is named after the moment in which it was chosen. */
export function createPhotoName(now: globalThis.Date, type: string, name = ''): string {
  const ending =
    /\.([a-z\d]+)$/i.exec(name)?.[1] ?? /\/([a-z\d]+)/i.exec(type)?.[1]?.replace('jpeg', 'jpg') ?? 'jpg';
  const local = new globalThis.Date(now.getTime() - now.getTimezoneOffset() * 60_000).toISOString();
  return `${local.slice(0, 10)}_${local.slice(11, 19).replaceAll(':', '-')}.${ending}`;
}
