import axios, { type AxiosAdapter, type InternalAxiosRequestConfig } from 'axios';
import { md5 } from 'js-md5';

type CachedResponse = { data: unknown; status?: number; statusText?: string; headers?: object };

/** Stores responses on a web server that renders pages. */
export type ServerCache = {
  get: (key: string) => Promise<CachedResponse | undefined>;
  set: (key: string, response: CachedResponse, ttlSeconds: number) => Promise<unknown>;
};

/** The key includes the user and the language, so that no user receives another user's response. */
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

/**
 * The shop can respond with status 200 and a list of errors. Don't cache such a response: the next request may succeed.
 */
function hasErrors(body: unknown) {
  try {
    return Boolean(JSON.parse(String(body)).errors?.length);
  } catch {
    return false;
  }
}

/** Returns an adapter that reads and fills the cache. Only requests with `serverCacheTtl` are cached. */
export const createCachingAdapter =
  (cache: ServerCache, send: AxiosAdapter): AxiosAdapter =>
  async (request) => {
    const ttlSeconds = request.serverCacheTtl;
    if (typeof ttlSeconds !== 'number' || !(ttlSeconds > 0)) return send(request);
    const key = makeCacheKey(request);
    const cachedResponse = await cache.get(key);
    if (cachedResponse)
      return {
        data: cachedResponse.data,
        status: cachedResponse.status ?? 200,
        statusText: cachedResponse.statusText ?? 'OK',
        headers: { ...cachedResponse.headers, 'x-cache': 'HIT' },
        config: request,
      };
    const response = await send(request);
    const { data, status, statusText, headers } = response;
    if (hasErrors(data)) return response;
    await cache
      .set(key, { data, status, statusText, headers: { ...headers } }, ttlSeconds)
      .catch((error) => console.error('[FetchApi] error caching response:', error?.name));
    return response;
  };
