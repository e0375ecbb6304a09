const escapeForRegExp = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/**
 * Matches complete URLs on these hosts. Don't add flags such as `i`: the phone apps only use the `source` of the
 * regular expression, so the flags would be lost there.
 */
export const createHostPattern = (hosts: string[]) =>
  new RegExp(`^https?://(?:${hosts.map((host) => escapeForRegExp(host.trim())).join('|')})(?:[/?#]|$)`);
