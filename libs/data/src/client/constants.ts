/** Milliseconds that a request may take, including all retries. */
export const TIMEOUT = 20_000;
/** Maximum number of retries after the first attempt of a read. "NO" means "number". */
export const RETRY_NO = 2;
/** Milliseconds before the first retry. The delay doubles with each further retry. */
export const RETRY_DELAY = 500;
/** Milliseconds that a token refresh may take. */
export const REFRESH_TIMEOUT = 10_000;
/**
 * Refresh an access token this many seconds before it expires. Otherwise it could expire while a request is being sent.
 */
export const TOKEN_EXPIRY_SKEW_SECONDS = 30;
export const PAGE_SIZE = 40;
export const PAGE_SIZE_CONSOLE = 10;
export const PAGE_SIZE_SELLER = 10;
