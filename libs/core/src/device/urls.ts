const UNSAFE_SCHEMES = /^(javascript|data|blob|file|vbscript):/;

/**
 * Browsers ignore spaces and control characters in a URL's scheme. Remove them, or they could hide an unsafe scheme.
 */
const normalizeUrl = (url: string) => url.replace(/[\p{C}\p{Z}]/gu, '').toLowerCase();

/** Rejects URLs that could run scripts inside the app or read files of the device. */
export const isSafeUrl = (url: string): boolean =>
  normalizeUrl(url) !== '' && !UNSAFE_SCHEMES.test(normalizeUrl(url));

/** Only web pages may be shown inside the app. */
export const isWebUrl = (url: string): boolean => /^https?:\/\//.test(normalizeUrl(url));
