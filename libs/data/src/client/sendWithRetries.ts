import axios, {
  type AxiosAdapter,
  AxiosError,
  CanceledError,
  type InternalAxiosRequestConfig,
  isAxiosError,
} from 'axios';
import { RETRY_NO as MAX_RETRIES, RETRY_DELAY } from './constants';

const defaultAdapter = axios.getAdapter(axios.defaults.adapter);

const HTML_PAGE = /^\s*<(!doctype\s+html|html)\b/i;

/**
 * A proxy in front of the server can return an HTML page with status 200. Then it is unknown whether the server
 * received the request, so treat the page as a server error. Requests that expect HTML set `responseType`.
 */
const sendOnce: AxiosAdapter = async (config) => {
  const response = await defaultAdapter(config);
  if (config.responseType || typeof response.data !== 'string' || !HTML_PAGE.test(response.data))
    return response;
  const { request } = response;
  throw new AxiosError(
    'Received an HTML page instead of a response',
    AxiosError.ERR_BAD_RESPONSE,
    config,
    request,
    {
      ...response,
      status: 502,
    },
  );
};

/** Only reads may be retried. A write may have taken effect although its response was lost. */
const isReadRequest = ({ method, isReadOnly }: InternalAxiosRequestConfig) =>
  method === 'get' || (method === 'post' && isReadOnly === true);

const TOO_MANY_REQUESTS = 429;

const isRetryable = (error: unknown) =>
  isAxiosError(error) &&
  error.code !== 'ERR_CANCELED' &&
  (!error.response || error.response.status >= 500 || error.response.status === TOO_MANY_REQUESTS);

/**
 * Returns the `Retry-After` header in milliseconds, or 0 without one. The server rejects retries that come before this
 * time is over, and may count them against the rate limit.
 */
const getRetryAfterMs = (error: unknown) =>
  (isAxiosError(error) && Number(error.response?.headers['retry-after']) * 1000) || 0;

const waitUnlessAborted = (delayMs: number, config: InternalAxiosRequestConfig) =>
  new Promise<void>((resolve, reject) => {
    const timer = setTimeout(() => {
      config.signal?.removeEventListener?.('abort', cancel);
      resolve();
    }, delayMs);
    const cancel = () => {
      clearTimeout(timer);
      reject(new CanceledError(undefined, config));
    };
    config.signal?.addEventListener?.('abort', cancel, { once: true });
  });

/** Sends a request and retries failed reads. All attempts together must finish within the request's timeout. */
export const sendWithRetries: AxiosAdapter = async (config) => {
  const deadline = config.timeout ? performance.now() + config.timeout : Number.POSITIVE_INFINITY;
  const getRemainingMs = () => deadline - performance.now();
  for (let retryNumber = 1; ; retryNumber += 1) {
    try {
      return await sendOnce({
        ...config,
        timeout: config.timeout && Math.max(1, Math.round(getRemainingMs())),
      });
    } catch (error) {
      const delayMs = Math.max(
        RETRY_DELAY * (2 ** (retryNumber - 1) + Math.random()),
        getRetryAfterMs(error),
      );
      if (
        retryNumber > MAX_RETRIES ||
        !isReadRequest(config) ||
        !isRetryable(error) ||
        delayMs >= getRemainingMs()
      )
        throw error;
      await waitUnlessAborted(delayMs, config);
    }
  }
};
