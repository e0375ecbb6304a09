import { blobToDataURL, dataURItoBlob } from '@mirvela/core/src/device/dataUri';
import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';

const displayableUris = new Map<string, Promise<string>>();

async function canBrowserDisplay(uri: string) {
  const image = new Image();
  image.src = uri;
  return image.decode().then(
    () => true,
    () => false,
  );
}

async function toDisplayableUri(uri: string) {
  if (await canBrowserDisplay(uri)) return uri;
  const { heicTo } = await import('heic-to/csp');
  return blobToDataURL(await heicTo({ blob: dataURItoBlob(uri), type: 'image/jpeg' }));
}

/**
 * Returns a URI that the browser can display. iPhones take HEIC pictures, which only Safari 17 and later can display.
 * For other browsers, this converts the picture to JPEG once and caches the result.
 */
export function getDisplayableUri({ uri, mimeType }: ReceivedFile): string | Promise<string> {
  if (!/\/hei[cf]/i.test(mimeType)) return uri;
  const displayableUri = displayableUris.get(uri) ?? toDisplayableUri(uri);
  displayableUris.set(uri, displayableUri);
  // Don't cache errors, so that the next call tries again.
  displayableUri.catch(() => displayableUris.delete(uri));
  return displayableUri;
}
