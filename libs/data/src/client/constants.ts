/** Milliseconds that a request may take, its repetitions included. */
export const TIMEOUT = 20_000;
/** How often a read is retried after its first attempt. */
export const RETRY_NO = 2;
/** Milliseconds before the first repetition; each further one waits twice as long. */
export const RETRY_DELAY = 500;
export const REFRESH_TIMEOUT = 10_000;
/** An access token counts as expired this long before it is, or it could expire on its way. */
export const TOKEN_EXPIRY_SKEW_SECONDS = 30;
export const PAGE_SIZE = 40;
export const PAGE_SIZE_CONSOLE = 10;
export const PAGE_SIZE_SELLER = 10;
