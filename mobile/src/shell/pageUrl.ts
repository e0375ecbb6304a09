import { isWebUrl } from '@mirvela/core';
import { decodeSafely } from '@mirvela/navigation';

/** Decodes the URL of a web page from the parameter of an in-app link. It can be plain, URL-encoded or Base64. */
export function decodeUrl(url = ''): string {
  // Don't decode a plain URL: its own query can contain encoded characters.
  if (isWebUrl(url)) return url;
  const decodedUrl = decodeSafely(url);
  try {
    const bytes = Uint8Array.from(atob(decodedUrl), (character) => character.charCodeAt(0));
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return decodedUrl;
  }
}

/**
 * Returns the host of a web page, so that the user can see which site it belongs to. Returns `undefined` for pages of
 * our own server. Returns an invalid URL unchanged.
 */
export function getExternalHost(url: string, ownServerUrl: string): string | undefined {
  try {
    const { host, origin } = new URL(url);
    return origin === new URL(ownServerUrl).origin ? undefined : host || url;
  } catch {
    return url || undefined;
  }
}
