import { FetchApi } from '../client/FetchApi';
import type { ApiResponse } from './types';

/** Milliseconds until an unused prefetched response is dropped, because it would be outdated. */
const PREFETCH_LIFETIME_MS = 10_000;

const prefetchedResponses = new Map<string, Promise<ApiResponse<unknown>>>();

/**
 * Sends a request before its query is mounted. The first call of `getPrefetchedResponseOrFetch` with the same key
 * receives the response or the error.
 */
export function prefetchRequest<Body>(
  key: string,
  sendRequest: () => Promise<ApiResponse<Body>>,
): Promise<ApiResponse<Body>> {
  const pendingResponse = prefetchedResponses.get(key) as Promise<ApiResponse<Body>> | undefined;
  if (pendingResponse) return pendingResponse;
  const responsePromise = sendRequest();
  const removeResponse = () => {
    if (prefetchedResponses.get(key) === responsePromise) prefetchedResponses.delete(key);
  };
  prefetchedResponses.set(key, responsePromise);
  // If the request fails before a query uses it, drop it, so that the query sends its own request.
  responsePromise.then(() => setTimeout(removeResponse, PREFETCH_LIFETIME_MS), removeResponse);
  return responsePromise;
}

/** Returns the prefetched response and removes it, so that the next call sends a new request. */
export function getPrefetchedResponseOrFetch<Body>(
  key: string,
  sendRequest: () => Promise<ApiResponse<Body>>,
): Promise<ApiResponse<Body>> {
  const prefetchedResponse = prefetchedResponses.get(key) as Promise<ApiResponse<Body>> | undefined;
  prefetchedResponses.delete(key);
  return prefetchedResponse ?? sendRequest();
}

const fetchFromApi = <Body>(path: string) => FetchApi.instance.get<Body, ApiResponse<Body>>(path);

/** Prefetches the responses of several paths for `takePrefetchedOrFetchPath`. */
export const prefetchPaths = <Body>(paths: string[]) =>
  paths.map((path) => prefetchRequest(path, () => fetchFromApi<Body>(path)));

/** Uses the prefetched response of a path if there is one. Otherwise fetches the path. */
export const takePrefetchedOrFetchPath = <Body>(path: string) =>
  getPrefetchedResponseOrFetch(path, () => fetchFromApi<Body>(path));
