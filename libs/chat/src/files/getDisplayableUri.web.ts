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

/** An address that the browser can draw. What iPhones take only Safari knows, since iOS 17: others get a copy, made once. */
export function getDisplayableUri({ uri, mimeType }: ReceivedFile): string | Promise<string> {
  if (!/\/hei[cf]/i.test(mimeType)) return uri;
  const displayableUri = displayableUris.get(uri) ?? toDisplayableUri(uri);
  displayableUris.set(uri, displayableUri);
  // A failure isn't cached: the next call retries.
  displayableUri.catch(() => displayableUris.delete(uri));
  return displayableUri;
}
