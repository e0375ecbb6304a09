import { TOKEN_EXPIRY_SKEW_SECONDS } from './constants';

/**
 * Returns when a token expires, in seconds since 1970. Returns 0, which means "expired", for a missing or damaged token
 * or one without an expiry time.
 */
export function getExpiryTimestamp(token = ''): number {
  try {
    const payload = token.split('.')[1] ?? '';
    const { exp } = JSON.parse(atob(payload.replace(/-/g, '+').replace(/_/g, '/')));
    return Number(exp) || 0;
  } catch {
    return 0;
  }
}

/**
 * Whether a token has expired or is about to. `serverClockAheadMs` is how far the server's clock is ahead of this
 * device's clock, which may be wrong by hours.
 */
export const isExpired = (token: string, serverClockAheadMs = 0) =>
  (globalThis.Date.now() + serverClockAheadMs) / 1000 >=
  getExpiryTimestamp(token) - TOKEN_EXPIRY_SKEW_SECONDS;
