import { isWebUrl } from '@mirvela/core';
import { decodeSafely } from '@mirvela/navigation';

/** The address of an in-app page as its link carries it: plain, encoded or in Base64. */
export function decodeUrl(url = ''): string {
  // What stands there plainly may hold encoded parts of its own.
  if (isWebUrl(url)) return url;
  const text = decodeSafely(url);
  try {
    const bytes = Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return text;
  }
}

/**
 * The host of another site's page, whatever that calls itself. Only the gateway's own pages have none: what can't be
 * read stands there as it is.
 */
export function getExternalHost(address: string, gateway: string): string | undefined {
  try {
    const { host, origin } = new URL(address);
    return origin === new URL(gateway).origin ? undefined : host || address;
  } catch {
    return address || undefined;
  }
}
