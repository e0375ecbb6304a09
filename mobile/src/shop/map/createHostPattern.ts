const escape = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** Matches whole addresses on these hosts. Phones hand its source to the system, which knows no flags. */
export const createHostPattern = (hosts: string[]) =>
  new RegExp(`^https?://(?:${hosts.map((host) => escape(host.trim())).join('|')})(?:[/?#]|$)`);
