import { isWeb, urlPrefixes } from '@mirvela/core';
import { BASE_PATH } from '@mirvela/navigation';

/** Whose links lead into the app: in a browser also those of the page's own host. */
const ownHosts = () => (isWeb ? [...urlPrefixes, window.location.host] : urlPrefixes);

/** The path of a link into the app itself. Nothing for one that leads elsewhere, whatever it mentions. */
export function getInAppPath(address: string): string | undefined {
  const [, host = '', path = ''] = /^https?:\/\/([^/?#]*)(.*)$/is.exec(address) ?? [];
  if (!ownHosts().includes(host.toLowerCase())) return undefined;
  return BASE_PATH && path.startsWith(BASE_PATH) ? path.slice(BASE_PATH.length - 1) : path;
}

/** Passes a text on as a part of an address, whatever stands in it: its UTF-8 bytes in Base64. */
export const toBase64 = (text: string) =>
  btoa(encodeURIComponent(text).replace(/%(..)/g, (_, byte) => String.fromCharCode(Number(`0x${byte}`))));
