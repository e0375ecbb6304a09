import axios, { type AxiosAdapter, type InternalAxiosRequestConfig } from 'axios';
import { md5 } from 'js-md5';

type Entry = { data: unknown; status?: number; statusText?: string; headers?: object };

/** Keeps replies while a web server renders pages. */
export type ServerCache = {
  get: (key: string) => Promise<Entry | undefined>;
  set: (key: string, entry: Entry, seconds: number) => Promise<unknown>;
};

/** Tells requests apart by address, user, language and body. */
export function makeCacheKey(request: InternalAxiosRequestConfig) {
  const { method = 'get', headers, data } = request;
  const authorization = headers.get('Authorization');
  const parts = [
    method.toUpperCase(),
    axios.getUri(request),
    `auth=${authorization ? md5(String(authorization)) : ''}`,
    `lang=${headers.get('Language') ?? ''}`,
  ];
  return [...parts, ...(data === undefined ? [] : [`body=${md5(String(data))}`])].join(':');
}

/** The shop lists what it couldn't read in an answer that is a success to HTTP. A moment later it may be there. */
function listsErrors(body: unknown) {
  try {
    return Boolean(JSON.parse(String(body)).errors?.length);
  } catch {
    return false;
  }
}

/** Answers from the cache what a hook allows to be kept, and keeps what it had to ask for. */
export const sendThroughCache =
  (cache: ServerCache, send: AxiosAdapter): AxiosAdapter =>
  async (request) => {
    const seconds = request.serverCacheTtl;
    if (typeof seconds !== 'number' || !(seconds > 0)) return send(request);
    const key = makeCacheKey(request);
    const known = await cache.get(key);
    if (known)
      return {
        data: known.data,
        status: known.status ?? 200,
        statusText: known.statusText ?? 'OK',
        headers: { ...known.headers, 'x-cache': 'HIT' },
        config: request,
      };
    const reply = await send(request);
    const { data, status, statusText, headers } = reply;
    if (listsErrors(data)) return reply;
    await cache
      .set(key, { data, status, statusText, headers: { ...headers } }, seconds)
      .catch((failure) => console.error('[FetchApi] error caching response:', failure?.name));
    return reply;
  };
