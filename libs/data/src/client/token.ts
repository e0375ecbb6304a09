import { TOKEN_EXPIRY_SKEW_SECONDS } from './constants';

/** The second at which a token expires. One that doesn't say, or is damaged, counts as long expired. */
export function getExpirySeconds(token: string): number {
  try {
    const payload = token.split('.')[1] ?? '';
    const { exp } = JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
    return Number(exp) || 0;
  } catch {
    return 0;
  }
}

/**
 * Whether a token is, or in a moment will be, of no use. `ahead` says by how many milliseconds the server's clock is
 * ahead of this device's, which may be hours wrong.
 */
export const isExpired = (token: string, ahead = 0) =>
  (globalThis.Date.now() + ahead) / 1000 >= getExpirySeconds(token) - TOKEN_EXPIRY_SKEW_SECONDS;
