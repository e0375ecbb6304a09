const escapeForRegExp = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Matches complete URLs on these hosts. Add no flags such as `i`: phones use only the pattern's text. */
export const createHostPattern = (hosts: string[]) =>
  new RegExp(`^https?://(?:${hosts.map((host) => escapeForRegExp(host.trim())).join('|')})(?:[/?#]|$)`);
