import { isWeb, type LinkTarget, LinkType, urlPrefixes } from '@mirvela/core';
import { BASE_PATH, getLinkUrl, PAGES } from '@mirvela/navigation';

/** Links to these hosts open in the app. In browsers, that includes the host of the current page. */
const getAppHosts = () => (isWeb ? [...urlPrefixes, window.location.host] : urlPrefixes);

/**
 * Returns the path of a link that leads into the app, otherwise `undefined`. Only the host of the URL counts, because
 * links to other sites can also contain the app's host, for example in a parameter.
 */
export function getInAppPath(url: string): string | undefined {
  const [, host = '', path = ''] = /^https?:\/\/([^/?#]*)(.*)$/is.exec(url) ?? [];
  if (!getAppHosts().includes(host.toLowerCase())) return undefined;
  return BASE_PATH && path.startsWith(BASE_PATH) ? path.slice(BASE_PATH.length - 1) : path;
}

/** Encodes a text as Base64. `btoa` alone would throw for Persian characters, so they are converted to UTF-8 first. */
export const toBase64 = (text: string) =>
  btoa(
    // `encodeURIComponent` would throw for half of an emoji. A message can end with one if it was cut off.
    encodeURIComponent(text.replace(/\p{Surrogate}/gu, '\uFFFD')).replace(/%(..)/g, (_, hexByte) =>
      String.fromCharCode(Number(`0x${hexByte}`)),
    ),
  );

/** Returns where a link in a message leads. Pages of other sites open on a screen of the app. */
export function toInAppLink(linkText: string): LinkTarget {
  const url = linkText.replace(/\/+$/, '');
  return {
    type: LinkType.InApp,
    url: getInAppPath(url) ?? PAGES.BROWSER_LINK.PATH.replace(':url', encodeURIComponent(toBase64(url))),
  };
}

export const getLinkHref = (linkText: string) => getLinkUrl(toInAppLink(linkText));
