const REFUSED = /^(javascript|data|blob|file|vbscript):/;

/** Browsers drop blanks and control characters in front of and inside a scheme, so they must not hide one. */
const bare = (address: string) => address.replace(/[\p{C}\p{Z}]/gu, '').toLowerCase();

/** Addresses that could run in the app's own page or read the device open nowhere. */
export const isSafeUrl = (address: string): boolean => bare(address) !== '' && !REFUSED.test(bare(address));

/** What may be shown inside the app. */
export const isWebUrl = (address: string): boolean => /^https?:\/\//.test(bare(address));
