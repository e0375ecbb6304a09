import axios, {
  type AxiosAdapter,
  AxiosError,
  CanceledError,
  type InternalAxiosRequestConfig,
  isAxiosError,
} from 'axios';
import { RETRY_DELAY, RETRY_NO } from './constants';

const fetchReply = axios.getAdapter(axios.defaults.adapter);

const PAGE = /^\s*<(!doctype\s+html|html)\b/i;

/**
 * A host that stands before the server may answer in its place, with a page and status 200. What became of the request
 * is unknown then. Whoever wants a page says so by the `responseType`.
 */
const send: AxiosAdapter = async (config) => {
  const reply = await fetchReply(config);
  if (config.responseType || typeof reply.data !== 'string' || !PAGE.test(reply.data)) return reply;
  const { request } = reply;
  throw new AxiosError('A page in place of an answer', AxiosError.ERR_BAD_RESPONSE, config, request, {
    ...reply,
    status: 502,
  });
};

/** Only reads: a write may have reached the server although no answer came. */
const isRead = ({ method, isReadOnly: marked }: InternalAxiosRequestConfig) =>
  method === 'get' || (method === 'post' && marked === true);

/** Asked too often. Nothing is wrong with the request itself. */
const TOO_MANY = 429;

const isWorthIt = (failure: unknown) =>
  isAxiosError(failure) &&
  failure.code !== 'ERR_CANCELED' &&
  (!failure.response || failure.response.status >= 500 || failure.response.status === TOO_MANY);

/** Milliseconds for which the server asks to be left alone. Sooner it would only refuse again, and count that. */
const askedPause = (failure: unknown) =>
  (isAxiosError(failure) && Number(failure.response?.headers['retry-after']) * 1000) || 0;

const pause = (milliseconds: number, config: InternalAxiosRequestConfig) =>
  new Promise<void>((resolve, reject) => {
    const timer = setTimeout(() => {
      config.signal?.removeEventListener?.('abort', cancel);
      resolve();
    }, milliseconds);
    const cancel = () => {
      clearTimeout(timer);
      reject(new CanceledError(undefined, config));
    };
    config.signal?.addEventListener?.('abort', cancel, { once: true });
  });

/** Sends a request, a read up to three times. All attempts share the time that the request has. */
export const sendWithRetries: AxiosAdapter = async (config) => {
  const end = config.timeout ? performance.now() + config.timeout : Number.POSITIVE_INFINITY;
  const left = () => end - performance.now();
  for (let retry = 1; ; retry += 1) {
    try {
      return await send({ ...config, timeout: config.timeout && Math.max(1, Math.round(left())) });
    } catch (failure) {
      const delay = Math.max(RETRY_DELAY * (2 ** (retry - 1) + Math.random()), askedPause(failure));
      if (retry > RETRY_NO || !isRead(config) || !isWorthIt(failure) || delay >= left()) throw failure;
      await pause(delay, config);
    }
  }
};
