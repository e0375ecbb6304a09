import { blobToDataURL, dataURItoBlob } from '@mirvela/core/src/device/dataUri';
import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';

const decoded = new Map<string, Promise<string>>();

async function isDrawn(uri: string) {
  const picture = new Image();
  picture.src = uri;
  return picture.decode().then(
    () => true,
    () => false,
  );
}

async function decode(uri: string) {
  if (await isDrawn(uri)) return uri;
  const { heicTo } = await import('heic-to/csp');
  return blobToDataURL(await heicTo({ blob: dataURItoBlob(uri), type: 'image/jpeg' }));
}

/** An address that the browser can draw. What iPhones take only Safari knows, since iOS 17: others get a copy, made once. */
export function getDisplayableUri({ uri, mimeType }: ReceivedFile): string | Promise<string> {
  if (!/\/hei[cf]/i.test(mimeType)) return uri;
  const copy = decoded.get(uri) ?? decode(uri);
  decoded.set(uri, copy);
  // A failure isn't cached: the next call retries.
  copy.catch(() => decoded.delete(uri));
  return copy;
}
